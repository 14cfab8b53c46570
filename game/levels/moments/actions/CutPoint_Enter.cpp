#include "game/levels/moments/actions/CutPoint_Enter.h"

DESCRIBE(CutPoint_Enter) {
    FIELDS(EnterEvent);
    METHODS(LetGo);
}

Routine CutPoint_Enter::PlayIE() {
    co_await MoveUserOnPointIE(4);
    EnterEvent.Invoke(_actor);
    co_await Until{[this] { return _actor->Motion->TakesOrders(); }};  // the scene has let him go
}
