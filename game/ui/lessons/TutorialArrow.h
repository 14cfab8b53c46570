// An arrow that slides from one point to another, again and again.
#pragma once

class TutorialArrow : public Component {
    COMPONENT(TutorialArrow, Component)
public:
    Ref<SceneObject> Arrow, Point1, Point2;
    Curve MoveCurve;
    float MoveSpeed = 1;  // trips per second

    void OnFrame() override;

private:
    float t = 0;
};
