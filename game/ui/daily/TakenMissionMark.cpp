#include "game/ui/daily/TakenMissionMark.h"

#include "game/ui/daily/DailyMissionItemPreView.h"

DESCRIBE(TakenMissionMark) {
    FIELDS(Row, Points, Taken);
    NEEDS(Row, Points, Taken);
}

void TakenMissionMark::OnStarted() {
    bool isTaken = Row->MissionReference->IsTaken();
    Points->SetActive(!isTaken);
    Taken->SetActive(isTaken);
}
