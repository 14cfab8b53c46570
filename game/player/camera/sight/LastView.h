// The last moment of a level, before its final page. When the player dies, the camera steps back and shows
// his body and, beyond it, his killer. When he has won, he turns to the camera and makes a gesture.
#pragma once
#include "game/ambient/light/GreyScaleEffect.h"
#include "game/core/SoldierMotions.h"
#include "game/core/damage/DamageData.h"

class PlayerHumanoid;

class LastView : public Component {
    COMPONENT(LastView, Component)
public:
    Ref<PlayerHumanoid> Player;
    Ref<GreyScaleEffect> Paleness;  // grows when he dies
    float DeathPaleness = 0.7f;
    SoldierMotion Gesture = "Taunt_1";  // after a win, with his upper body

    void ShowDeath(DamageData hit);
    void ShowWin();
    bool ShowsDeath() const { return _moment == Moments::Death; }
    const DamageData& Hit() const { return _hit; }              // the hit that he died of
    const Ref<SceneObject>& Killer() const { return _killer; }  // his aim point; none: nobody was near

    void OnStarted() override;
    void OnDestroyed() override;
    void OnLateFrame() override;

private:
    enum class Moments { None, Death, Win };

    void Begin(Moments moment, Vec3 ahead);
    Vec3 Centre() const;
    Vec3 Place(Vec3 ahead, Vec3 wish) const;  // the camera's place, in front of any wall that hides him
    bool IsAmongCovers(Vec3 eye, Vec3 ahead) const;
    void FindRoom(Vec3 ahead, Vec3 wish);
    Ref<SceneObject> FindKiller(Vec3 toKiller) const;
    float SeenOfKiller(Vec3 eye) const;                     // 0 to 1
    float HalfView(Vec3 eye, Vec3 ahead, Vec3 body) const;  // half the vertical degrees that show both
    void ShowKiller() const;
    void KeepFromEdge(Vec3 toKiller) const;
    void LookAtKiller();

    Moments _moment = Moments::None;
    Vec3 _ahead;  // where the camera looks, level
    Vec3 _wish;   // where it would stand, from his middle: right, up, ahead
    Vec3 _eye;    // the camera's place when he dies, from where he stood
    DamageData _hit;
    float _worth = -1;  // how good that place is, up to 1
    Vec3 _centre;       // the middle of his body, smoothed
    Ref<SceneObject> _killer;
    Vec3 _killerPlace;  // smoothed
    float _passed = 0;  // seconds
};
