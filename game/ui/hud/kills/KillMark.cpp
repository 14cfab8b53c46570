#include "game/ui/hud/kills/KillMark.h"

#include "game/ambient/sound/GlobalAudio.h"
#include "game/core/Services.h"
#include "game/core/damage/DamageData.h"
#include "game/core/events/GameEvents.h"
#include "game/player/camera/main/MainCameraSM.h"
#include "game/weapons/Weapon.h"

DESCRIBE(KillMark) {
    FIELDS(Mark, Sound, Duration);
    NEEDS(Mark);
}

void KillMark::OnEnabled() {
    Mark->Alpha = 0;
    GameEvents::ActorDead.Add(this, &KillMark::OnDeath);
    GameEvents::WeaponHitWithDamage.Add(this, &KillMark::OnHit);
}
void KillMark::OnDisabled() {
    GameEvents::ActorDead.Remove(this, &KillMark::OnDeath);
    GameEvents::WeaponHitWithDamage.Remove(this, &KillMark::OnHit);
}

// A death doesn't tell who fired; the event of the hit, which does, follows in the same frame.
void KillMark::OnDeath(DamageData hit) {
    _deathFrame = Time::Frame;
    _deathPoint = hit.Point;
}
void KillMark::OnHit(Ref<Weapon>, std::string owner) {
    if (owner != "Player" || _deathFrame != Time::Frame) return;
    _deathFrame = 0;
    GlobalAudio::PlaySystem(Sound);
    StartRoutine(_striking, Strike(_deathPoint));
}

// The mark stays at the dead enemy, while the crosshair moves on to the next one at once.
Routine KillMark::Strike(Vec3 at) {
    constexpr float kFromSize = 1.9f, kStrike = 0.08f;  // seconds
    auto rect = Mark->Obj().GetComponent<UiRect>();
    double begin = Time::Now;
    for (float age = 0; age < Duration; age = float(Time::Now - begin)) {
        Vec3 seen = The<MainCameraSM>->RenderCamera()->ToScreen(at);
        rect->SetScreenPosition({seen.x, seen.y});
        float size = Lerp(kFromSize, 1.f, Progress(age, kStrike));
        Mark->Obj().SetLocalScale({size, size, 1});
        Mark->Alpha = seen.z > 0 ? 1 - Progress(age - Duration / 2, Duration / 2) : 0;
        co_await NextFrame{};
    }
    Mark->Alpha = 0;
}
