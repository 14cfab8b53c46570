// The point around which a drone hovers. The point moves from place to place.
#pragma once

class QuadrocopterCombatPoint : public Component {
    COMPONENT(QuadrocopterCombatPoint, Component)
public:
    struct CombatPointData {
        Ref<SceneObject> Point;
        float StayTime = 0;           // seconds
        float StayRandomPercent = 0;  // 0.2: a fifth more or less
    };
    int SelectedIndex = 0;
    float MoveSpeed = 2;  // metres per second
    std::vector<CombatPointData> Positions;

    const CombatPointData& GetData() const { return Positions[size_t(SelectedIndex)]; }
    void NextPoint() { SelectedIndex = (SelectedIndex + 1) % int(Positions.size()); }

    void OnFrame() override;
};
RECORD(QuadrocopterCombatPoint::CombatPointData, Point, StayTime, StayRandomPercent)
