// Lists that put any clothes on the player of a running scene. The changes are saved.
#pragma once
#include "engine/ui/controls/Dropdown.h"
#include "game/player/PlayerHumanoid.h"

// Ties each clothing list to one OutfitTypes value: a handler passes its list, the chosen index
// and that type to Wear, which stores the key and reloads the outfit. Skins take their own path
// through OnSkinSelect and the skin loader.
class Dev_PlayerOutfitChanger : public Component {
    COMPONENT(Dev_PlayerOutfitChanger, Component)
public:
    Ref<Dropdown> DropdownHead, DropdownBody, DropdownLegs, DropdownFoot, DropdownHand, DropdownWrist,
        DropdownSkins;

    // Builds the options anew on each call, so it can be called again to show what the character
    // wears now.
    void GetOutfits();
    void OnHeadSelect(int index) { Wear(*DropdownHead, index, OutfitTypes::Headgear); }
    void OnBodySelect(int index) { Wear(*DropdownBody, index, OutfitTypes::BodyArmor); }
    void OnLegsSelect(int index) { Wear(*DropdownLegs, index, OutfitTypes::Pants); }
    void OnFootSelect(int index) { Wear(*DropdownFoot, index, OutfitTypes::Boots); }
    void OnHandSelect(int) {}
    void OnWristSelect(int) {}
    void OnSkinSelect(int index);
    void UpdatePlayerOutfit() { _player->OutfitController->Load(); }
    void PrintOutfits();

    void OnCreated() override;
    void OnStarted() override { GetOutfits(); }

private:
    void Fill(Dropdown& list, OutfitTypes type, const std::string& worn);
    void Wear(const Dropdown& list, int index, OutfitTypes type);
    static int GetIndexSelected(const std::string& key, const std::vector<DropdownOption>& options);
    // Set in OnCreated; it must be there before a choice is made, since both reloads go through
    // it.
    Ref<PlayerHumanoid> _player;
};
