// The visible magazine: the holder's hand pulls it out, drops it and puts a fresh one in.
#pragma once

class WeaponMagazine : public Component {
    COMPONENT(WeaponMagazine, Component)
public:
    Ref<SceneObject> Magazine;
    Ref<SceneObject> GrabPoint;    // where the hand takes it; null: at the magazine itself
    int DroppedMaxCount = 5;       // on the ground at the same time
    bool FirstLoadEnable = false;  // the weapon starts without one, and the first reload only puts one in

    Ref<SceneObject> OnPullOut();  // returns the magazine for the hand, or null
    Ref<SceneObject> GetGrabPoint() const { return GrabPoint ? GrabPoint : Magazine; }
    void TakeNew();  // the hand now holds a fresh magazine
    void Detach();   // the magazine is back in the weapon

    void OnCreated() override;
    void OnDestroyed() override;

private:
    void DropCopy();

    Ref<SceneObject> _origin;  // where the magazine sits
    bool _isFirstLoaded = false;
    std::vector<Ref<SceneObject>> _droppedList;  // oldest first
};
