#include "game/ui/lessons/TutorialArrow.h"

DESCRIBE(TutorialArrow) {
    FIELDS(Arrow, Point1, Point2, MoveCurve, MoveSpeed);
    NEEDS(Arrow, Point1, Point2);
}

void TutorialArrow::OnFrame() {
    Vec3 from = Point1->Position(), to = Point2->Position();
    Arrow->SetPosition(Lerp(from, to, Clamp01(MoveCurve.At(t))));
    t += Time::Delta * MoveSpeed;
    if (t > 1) t = 0;
}
