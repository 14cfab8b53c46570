#include "game/enemies/simple/SimpleBotPreset.h"

#include "game/characters/body/HumanoidBody.h"
#include "game/enemies/simple/SimpleBotParts.h"

DESCRIBE(SimpleBotPreset) {
    FIELDS(Target, BeforeShootDelay, ShootDuration, AfterShootDelay, ShelterDuration, ShootAllBullets);
    METHODS(SetPreset);
}
DESCRIBE(BotConfigurator) {
    FIELDS(RenderedsForMaterialSwap, SwappedMaterials, DisableShadowsOnDead);
    METHODS(SetRandomMaterial);
}

void SimpleBotPreset::SetPreset() {
    Target->BeforeShootDelay = BeforeShootDelay;
    Target->ShootDuration = ShootDuration;
    Target->AfterShootDelay = AfterShootDelay;
    Target->ShelterDuration = ShelterDuration;
    Target->ShootAllBullets = ShootAllBullets;
}

void BotConfigurator::OnCreated() {
    if (DisableShadowsOnDead) Obj().AddComponent<SimpleBot_ShadowsController>();
}
void BotConfigurator::SetRandomMaterial() {
    HumanoidBodySetup::WearAny(RenderedsForMaterialSwap, SwappedMaterials);
}
int BotConfigurator::GetSelectedMaterialIndex() const {
    return HumanoidBodySetup::WornIndex(RenderedsForMaterialSwap, SwappedMaterials);
}
