// Marks a collider as part of a victim and passes its hits on to that victim.
#pragma once
#include "game/weapons/damage/IDamageable.h"

class AttackTarget;

class Hitbox : public Component, public IDamageable {
    COMPONENT(Hitbox, Component)
public:
    enum class ReceiverTypes {
        Proxy,      // the nearest receiver above this object
        Component,  // the component that is set
        Object      // the receiver on the object that is set
    };

    bool IsActive = true;  // for the scene's own use; hits ignore it
    ReceiverTypes ReceiverType = ReceiverTypes::Proxy;
    Ref<::AttackTarget> AttackTarget;  // what is aimed at when this is hit

    void SetAttackTarget(Ref<::AttackTarget> target) { AttackTarget = target; }
    void SetDamageReceiver(Ref<eng::Component>);
    void SetDamageReceiver(Ref<SceneObject>);
    void SetDamageReceiver(Ref<IDamageable>);
    void SetProxy();

    virtual Ref<IDamageable> ResolveDamageReceiver();
    virtual Ref<IDamageable> ResolveDamageReceiverFromParent();
    Ref<SceneObject> GetDamagedObject() override;
    DamageResult OnDamage(DamageData) override;

private:
    Ref<eng::Component> _damageReceiverComponent;
    Ref<SceneObject> _damageReceiverObject;
    bool _isPassing = false;
};
ENUM(Hitbox::ReceiverTypes, Proxy, Component, Object)
