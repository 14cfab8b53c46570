#include "game/enemies/fire/HumanoidBurnFX.h"

#include "game/characters/body/HumanoidBody.h"

DESCRIBE(HumanoidBurnFX) {
    FIELDS(Target, Ignition, Particles);
    NEEDS(Target, Ignition, Particles);
    METHODS(Play, Stop);
}

void HumanoidBurnFX::OnCreated() {
    SceneObject& flames = Particles->Obj();
    flames.SetParent(Target->Body->SpineMid.Get());
    flames.SetLocalPosition({});
    flames.SetLocalRotation({});
}
void HumanoidBurnFX::OnEnabled() {
    Ignition->IgnitionEvent.Add(this, &HumanoidBurnFX::Play);
    Ignition->BurnStopEvent.Add(this, &HumanoidBurnFX::Stop);
}
void HumanoidBurnFX::OnDisabled() {
    if (!Ignition) return;
    Ignition->IgnitionEvent.Remove(this, &HumanoidBurnFX::Play);
    Ignition->BurnStopEvent.Remove(this, &HumanoidBurnFX::Stop);
}
