#include "game/enemies/drone/QuadrocopterCombatPoint.h"

DESCRIBE(QuadrocopterCombatPoint) {
    FIELDS(SelectedIndex, MoveSpeed, Positions);
    METHODS(NextPoint);
}

void QuadrocopterCombatPoint::OnFrame() {
    if (Positions.empty()) return;
    Vec3 place = Obj().Position(), way = GetData().Point->Position() - place;
    float step = MoveSpeed * Time::Delta;
    Obj().SetPosition(Length(way) <= step ? place + way : place + Normalized(way) * step);
}
