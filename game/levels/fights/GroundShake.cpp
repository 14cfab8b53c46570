#include "game/levels/fights/GroundShake.h"

#include "game/weapons/Weapon.h"

DESCRIBE(GroundShake) {
    FIELDS(Every, Lasts, Unsteadiness, Shaker, BlowEvent);
}

Routine GroundShake::Run() {
    while (true) {
        co_await Seconds{Every - Lasts};
        if (Shaker) Shaker->Shake();
        BlowEvent.Invoke();
        *Weapon::Unsteadiness = Unsteadiness;
        co_await Seconds{Lasts};
        *Weapon::Unsteadiness = 0;
    }
}

void GroundShake::OnDisabled() {
    StopRoutine(_run);
    *Weapon::Unsteadiness = 0;
}
