// Soldiers to choose from.
#pragma once

class HBotPrefabSetSO : public Asset {
    ASSET(HBotPrefabSetSO, Asset)
public:
    std::vector<Ref<Prefab>> Prefabs;  // of bots
};
