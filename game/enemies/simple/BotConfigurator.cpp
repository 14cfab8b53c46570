#include "game/enemies/simple/BotConfigurator.h"

#include "game/characters/body/HumanoidBody.h"
#include "game/enemies/simple/SimpleBot_ShadowsController.h"

DESCRIBE(BotConfigurator) {
    FIELDS(RenderedsForMaterialSwap, SwappedMaterials, DisableShadowsOnDead);
    METHODS(SetRandomMaterial);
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
