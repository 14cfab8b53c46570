#include "game/characters/ik/AfterIKCallerGlobal.h"

#include "game/core/Order.h"
#include "game/core/Services.h"

DESCRIBE(AfterIKCallerGlobal) {
    LATE_ORDER(LateOrder::AfterIk);
}

void AfterIKCallerGlobal::Ensure() {
    if (!The<AfterIKCallerGlobal>)
        The<AfterIKCallerGlobal> = World::Create("After IK").AddComponent<AfterIKCallerGlobal>();
}
bool AfterIKCallerGlobal::IsCurrent() {
    auto& caller = The<AfterIKCallerGlobal>;
    if (!caller || !caller->IsLive()) caller = this;
    return caller == this;
}
void AfterIKCallerGlobal::OnFrame() {
    if (IsCurrent()) UpdateEvent.Raise();
}
void AfterIKCallerGlobal::OnLateFrame() {
    if (IsCurrent()) LateUpdateEvent.Raise();
}
