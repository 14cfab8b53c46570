// The slots of the loadout on the player's equipment page: for a weapon, a piece of clothing, anything else.
#pragma once
#include "engine/ui/pictures/Image.h"
#include "engine/ui/text/Label.h"
#include "game/core/utility/SpritesListSO.h"
#include "game/economy/items/OutfitDataSO.h"
#include "game/economy/items/WeaponDataSO.h"

class EquipMenuSlot : public Component {
    COMPONENT(EquipMenuSlot, Component)
public:
    Ref<SceneObject> Empty, Filled, Locked;
    Ref<Image> IconView, RarityFrame;
    Ref<SpritesListSO> RarityFrames;
    Ref<Label> NameView;

    void SetLocked(bool locked);
    void UpdateData();

protected:
    void Show(Ref<ItemDataSO> item);
    virtual void OnUpdateData(ItemDataSO&) {}  // called when the slot holds an item

    Ref<ItemDataSO> _data;
    bool _locked = false;
};

class EquipMenu_WeaponSlot : public EquipMenuSlot {
    COMPONENT(EquipMenu_WeaponSlot, EquipMenuSlot)
public:
    Ref<Label> PowerView;

    void SetData(Ref<WeaponDataSO> item) { Show(item); }

protected:
    void OnUpdateData(ItemDataSO&) override;
};

class EquipMenu_ItemSlot : public EquipMenuSlot {
    COMPONENT(EquipMenu_ItemSlot, EquipMenuSlot)
public:
    Ref<Label> CounterView;

    void SetData(Ref<ItemDataSO> item) { Show(item); }

protected:
    void OnUpdateData(ItemDataSO&) override;
};

class EquipMenu_OutfitSlot : public EquipMenuSlot {
    COMPONENT(EquipMenu_OutfitSlot, EquipMenuSlot)
public:
    Ref<SceneObject> HealthParamView;  // has a Label below it

    void SetData(Ref<OutfitDataSO> item) { Show(item); }

protected:
    void OnUpdateData(ItemDataSO&) override;
};
