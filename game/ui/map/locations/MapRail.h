// Moves the map's cameras along the row of locations.
#pragma once

class MapRail : public Component {
    COMPONENT(MapRail, Component)
public:
    float Length = 0;        // metres, from the first location to the last
    float FieldOfView = 30;  // degrees, on a wide screen

    void SetValue(float value) { Obj().SetLocalPosition({Length * value, 0, 0}); }  // 0 to 1
    void OnFrame() override;
};
