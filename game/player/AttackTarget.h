// Something that can be aimed at: the player, his enemies, targets of a range.
#pragma once

class AttackTarget : public Component {
    COMPONENT(AttackTarget, Component)
public:
    int Tag = -1;  // whose side it is on; 0: the player's, -1: nobody's
    bool Active = true;

    bool IsActive() const { return Active && IsLive(); }
    SceneObject& AimTransform() const { return _aimTransform ? *_aimTransform : Obj(); }
    void SetAimTransform(Ref<SceneObject> place) { _aimTransform = place; }

    // ---- What would hurt it if it went off now
    Event<bool> PotentialDamageStateChanged;  // the first one came, or the last one left
    bool PotentialDamageExists() const { return !_potentialDamageSources.empty(); }
    void AddPotentialDamageSource(Ref<SceneObject>);
    void RemovePotentialDamageSource(Ref<SceneObject>);
    void ClearPotentialDamageSources();

private:
    Ref<SceneObject> _aimTransform;
    std::vector<Ref<SceneObject>> _potentialDamageSources;  // each once
};
