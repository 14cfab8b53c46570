#include "game/weapons/damage/Hitbox.h"

#include "game/weapons/damage/RingGuard.h"

DESCRIBE(Hitbox) {
    FIELDS(IsActive, ReceiverType, _damageReceiverComponent, _damageReceiverObject);
    METHODS(SetProxy);
}

void Hitbox::SetDamageReceiver(Ref<eng::Component> receiver) {
    ReceiverType = ReceiverTypes::Component;
    _damageReceiverComponent = receiver;
    _damageReceiverObject = {};
}

void Hitbox::SetDamageReceiver(Ref<SceneObject> receiver) {
    ReceiverType = ReceiverTypes::Object;
    _damageReceiverObject = receiver;
    _damageReceiverComponent = {};
}

void Hitbox::SetDamageReceiver(Ref<IDamageable> receiver) {
    SetDamageReceiver(Ref<eng::Component>(Cast<eng::Component>(receiver.Target())));
}

void Hitbox::SetProxy() {
    ReceiverType = ReceiverTypes::Proxy;
    _damageReceiverComponent = {};
    _damageReceiverObject = {};
}

Ref<IDamageable> Hitbox::ResolveDamageReceiver() {
    switch (ReceiverType) {
        case ReceiverTypes::Proxy: return ResolveDamageReceiverFromParent();
        case ReceiverTypes::Object:
            return _damageReceiverObject ? _damageReceiverObject->GetComponent<IDamageable>() : nullptr;
        case ReceiverTypes::Component:
            if (auto* receiver = Cast<IDamageable>(_damageReceiverComponent.Get()))
                return Ref<IDamageable>(receiver, *_damageReceiverComponent);
    }
    return {};
}

Ref<IDamageable> Hitbox::ResolveDamageReceiverFromParent() {
    SceneObject* parent = Obj().Parent();
    return parent ? parent->GetComponentInParent<IDamageable>() : nullptr;
}

Ref<SceneObject> Hitbox::GetDamagedObject() {
    RingGuard first(_isPassing);
    auto receiver = first ? ResolveDamageReceiver() : nullptr;
    return receiver ? receiver->GetDamagedObject() : Ref<SceneObject>(&Obj());
}

DamageResult Hitbox::OnDamage(DamageData damage) {
    RingGuard first(_isPassing);
    auto receiver = first ? ResolveDamageReceiver() : nullptr;
    return receiver ? receiver->OnDamage(std::move(damage)) : DamageResult::Rejected;
}
