// One button of the loadout. There are three kinds: weapons, grenades, and consumables.
#pragma once
#include "engine/ui/text/Label.h"
#include "game/core/save/records/EquipmentSlots.h"
#include "game/ui/widgets/pictures/ImageAdaptors.h"
#include "game/weapons/Item.h"
#include "game/weapons/WeaponCapabilities.h"

class ItemDataSO;
class PlayerLoadoutView;
class Weapon;

class PlayerLoadoutSlotView : public Component {
    COMPONENT(PlayerLoadoutSlotView, Component)
public:
    Ref<ImageAdaptorSprite> Icon;
    Ref<SceneObject> Visual;   // everything that is shown
    Ref<SceneObject> Content;  // icon and count
    Ref<Image> NormalView, SelectedView, NextSelectedView;
    std::vector<Ref<Graphic>> Writing;  // texts: dark on the light selected view, light on the normal one
    bool IsSelected = false;

    virtual void Bind(Ref<PlayerLoadoutView> owner, int slotIndex);  // -1: not an inventory slot
    void Choose();                                                   // the player picks the item shown
    virtual void UpdateData() {}
    virtual void ClearData();
    virtual void SelectNext() { Show(NextSelectedView, true); }
    virtual void DeselectNext() { Show(NextSelectedView, false); }
    virtual void Select() { SetSelected(true); }
    virtual void Deselect() { SetSelected(false); }

    void SetVisible(bool visible) { Obj().SetActive(visible); }
    void VisualShow() { Visual->SetActive(true); }
    void VisualHide() { Visual->SetActive(false); }

protected:
    void ShowContent(const Ref<Sprite>& icon);
    static void Show(const Ref<Image>& view, bool shown);

    Ref<PlayerLoadoutView> _owner;
    int _slotIndex = -1;

private:
    void SetSelected(bool);
};

class PlayerWeaponSlotView : public PlayerLoadoutSlotView {
    COMPONENT(PlayerWeaponSlotView, PlayerLoadoutSlotView)
public:
    Ref<Label> Bullets;
    Ref<SceneObject> ReloadNotification;     // shown when the magazine runs low
    std::string CounterZeroColorHEX = "3C";  // opacity of the leading zeros

    void UpdateData() override;
    void ClearData() override;
    void Select() override;
    void Deselect() override;

private:
    void Refresh();
    void RefreshReloadNotification();

    Ref<InventorySystem::Item> _item;
    Ref<Weapon> _weapon;
};

class PlayerGrenadeSlotView : public PlayerLoadoutSlotView {
    COMPONENT(PlayerGrenadeSlotView, PlayerLoadoutSlotView)
public:
    Ref<Label> CountView;

    void UpdateData() override;
    void ClearData() override;
};

class PlayerItemSlotView : public PlayerLoadoutSlotView {
    COMPONENT(PlayerItemSlotView, PlayerLoadoutSlotView)
public:
    EquipmentSlots SlotType = EquipmentSlots::Utility1;
    Ref<Label> CountView;
    Hook<Ref<ItemDataSO>> UseEvent;

    void Use();

    void Bind(Ref<PlayerLoadoutView> owner, int slotIndex) override;
    void UpdateData() override;
    void ClearData() override;

private:
    Ref<ItemDataSO> _itemData;
};
