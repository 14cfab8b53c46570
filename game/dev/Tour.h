// Moves its object from place to place, such as a camera through the gallery.
#pragma once

class Tour : public Component {
    COMPONENT(Tour, Component)
public:
    std::vector<Ref<SceneObject>> Stops;
    float Seconds = 2;  // at each place; the object jumps from one to the next

    void OnFrame() override;
};
