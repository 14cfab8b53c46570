// An arrow that slides from one point to the other, again and again.
#pragma once

class TutorialArrow : public Component {
    COMPONENT(TutorialArrow, Component)
public:
    Ref<SceneObject> Arrow, Point1, Point2;
    Curve MoveCurve;
    float MoveSpeed = 1;  // ways a second

    void OnFrame() override;

private:
    float t = 0;
};
