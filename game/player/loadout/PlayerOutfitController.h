// Dresses the player's body in the clothes from the save, or in those that the scene gives him.
#pragma once
#include "engine/render/SkinnedMeshRenderer.h"
#include "game/economy/items/OutfitDataSO.h"

class HumanoidBones;
class Inventory;

class PlayerOutfitController : public Component {
    COMPONENT(PlayerOutfitController, Component)
public:
    enum class LoadSources { None, UserData, ItemData };
    struct SlotData {
        bool Enabled = true;
        ::OutfitTypes OutfitType = ::OutfitTypes::None;
        Ref<SceneObject> Connector;        // where a rigid piece is attached
        Ref<SceneObject> DefaultRenderer;  // shown while nothing is worn, such as the bare head
        LoadSources Source = LoadSources::None;
        Ref<OutfitDataSO> OverrideItem;  // for the source ItemData

        Ref<OutfitDataSO> ItemData;  // what he wears now, and its copy in the scene
        Ref<SceneObject> InstancedObject;
    };
    std::vector<SlotData> Slots;
    Hook<SlotData, Ref<OutfitDataSO>> OutfitChanged;  // the slot as it is now; none: taken off

    Ref<SkinnedMeshRenderer> BodyRenderer;

    void Init(Ref<SkinnedMeshRenderer> bodyRenderer, Ref<Inventory> inventory, Ref<HumanoidBones> bonesList);
    void Load();
    void LoadFromUserData(int slot, OutfitTypes type);
    void LoadFromItemData(int slot, Ref<OutfitDataSO> outfit);  // none: takes it off
    Ref<SceneObject> GetOutfitByType(OutfitTypes type) const;   // the worn copy

private:
    void ApplyOutfit(int slot, const Ref<OutfitDataSO>& outfit);
    SceneObject& Create(int slot, const OutfitDataSO& outfit);
    void PlaceSkinned(SceneObject& piece);

    Ref<Inventory> _inventory;
    int _inventoryAttachOverrideOwnerSlot = -1;  // the slot whose piece moved the attach points
    Ref<HumanoidBones> _bonesList;
};
ENUM(PlayerOutfitController::LoadSources, None, UserData, ItemData)
RECORD(PlayerOutfitController::SlotData, Enabled, OutfitType, Connector, DefaultRenderer, Source,
       OverrideItem, ItemData, InstancedObject)
