// Carries the map's cameras along the row of lands.
#pragma once

class MapRail : public Component {
    COMPONENT(MapRail, Component)
public:
    float Length = 0;        // metres, from the first land to the last
    float FieldOfView = 30;  // of its cameras, on a wide screen

    void SetValue(float value) { Obj().SetLocalPosition({Length * value, 0, 0}); }  // 0 to 1
    void OnFrame() override;
};
