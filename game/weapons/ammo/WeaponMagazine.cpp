#include "game/weapons/ammo/WeaponMagazine.h"

#include "engine/physics/Rigidbody.h"
#include "game/core/Layers.h"

DESCRIBE(WeaponMagazine) {
    FIELDS(Magazine, GrabPoint, DroppedMaxCount, FirstLoadEnable);
    NEEDS(Magazine);
}

void WeaponMagazine::OnCreated() {
    if (!Magazine) return;
    _origin = &World::Create("MagazineOrigin", Magazine->Parent());
    _origin->SetLocalPosition(Magazine->LocalPosition());
    _origin->SetLocalRotation(Magazine->LocalRotation());
    if (FirstLoadEnable) Magazine->SetActive(false);
}

void WeaponMagazine::OnDestroyed() {
    for (auto& dropped : _droppedList)
        if (dropped) World::Destroy(*dropped);
}

Ref<SceneObject> WeaponMagazine::OnPullOut() {
    if (!Magazine) return {};
    if (!FirstLoadEnable || std::exchange(_isFirstLoaded, true)) DropCopy();
    Magazine->SetActive(false);
    return Magazine;
}

void WeaponMagazine::TakeNew() {
    if (Magazine) Magazine->SetActive(true);
}

void WeaponMagazine::Detach() {
    if (!Magazine || !_origin) return;
    Magazine->SetParent(_origin->Parent());
    Magazine->SetLocalPosition(_origin->LocalPosition());
    Magazine->SetLocalRotation(_origin->LocalRotation());
    Magazine->SetActive(true);
}

void WeaponMagazine::DropCopy() {
    SceneObject& copy = Content::Spawn(*Magazine, _origin.Get());
    copy.SetLocalPosition({});
    copy.SetLocalRotation({});
    copy.SetParentKeepingWorld(nullptr);
    copy.SetActive(true);
    if (!copy.GetComponentInChildren<Collider>()) {
        auto box = copy.AddComponent<BoxCollider>();
        box->Size = {0.04f, 0.16f, 0.06f};
        box->Changed();
    }
    Layers::LetLie(copy, Layers::Dropped);
    copy.AddComponent<Rigidbody>()->Continuous = true;  // it is thin, and so are many floors
    _droppedList.push_back(&copy);
    if (int(_droppedList.size()) <= DroppedMaxCount) return;
    if (_droppedList.front()) World::Destroy(*_droppedList.front());
    _droppedList.erase(_droppedList.begin());
}
