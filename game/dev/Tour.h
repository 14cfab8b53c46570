// Leads its object from place to place, such as a camera through the gallery.
#pragma once

class Tour : public Component {
    COMPONENT(Tour, Component)
public:
    std::vector<Ref<SceneObject>> Stops;
    float Seconds = 2;  // at each; the way there takes no time

    void OnFrame() override;
};
