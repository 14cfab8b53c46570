/*
 * Lets a tester dress the selected character from dropdowns. OnCreated takes the player and
 * attaches the handlers; OnStarted, in the header, then calls GetOutfits to fill the lists from
 * the item repository and mark what is worn now. A choice travels from the handler to
 * PlayerEquipment, and only then is the outfit or skin loaded again. The text of an option is the
 * item's key, so the same string is shown, searched for and stored.
 */
#include "game/dev/workshop/range/Dev_PlayerOutfitChanger.h"

#include "game/core/Services.h"
#include "game/economy/items/ItemsRepository.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/player/loadout/PlayerSkinLoader.h"

DESCRIBE(Dev_PlayerOutfitChanger) {
    FIELDS(DropdownHead, DropdownBody, DropdownLegs, DropdownFoot, DropdownHand, DropdownWrist,
           DropdownSkins);
    NEEDS(DropdownHead, DropdownBody, DropdownLegs, DropdownFoot, DropdownSkins);
    METHODS(PrintOutfits);
}

void Dev_PlayerOutfitChanger::OnCreated() {
    using Self = Dev_PlayerOutfitChanger;
    _player = The<PlayerHumanoid>;
    DropdownHead->Changed.Add(this, &Self::OnHeadSelect);
    DropdownBody->Changed.Add(this, &Self::OnBodySelect);
    DropdownLegs->Changed.Add(this, &Self::OnLegsSelect);
    DropdownFoot->Changed.Add(this, &Self::OnFootSelect);
    // The hand and wrist lists are not among the NEEDS above, so a scene may leave them out.
    if (DropdownHand) DropdownHand->Changed.Add(this, &Self::OnHandSelect);
    if (DropdownWrist) DropdownWrist->Changed.Add(this, &Self::OnWristSelect);
    DropdownSkins->Changed.Add(this, &Self::OnSkinSelect);
}

// A key that is not in the list gives 0, the same as the first entry. With NONE, A and B, the key
// B gives 2 and an unknown key gives 0, which is NONE.
int Dev_PlayerOutfitChanger::GetIndexSelected(const std::string& key,
                                              const std::vector<DropdownOption>& options) {
    for (size_t i = 0; i < options.size(); ++i)
        if (options[i].Text == key) return int(i);
    return 0;
}

void Dev_PlayerOutfitChanger::Fill(Dropdown& list, OutfitTypes type, const std::string& worn) {
    list.Options = {{"NONE", {}}};
    for (const Ref<OutfitDataSO>& outfit : ItemsRepository::GetSourceList()->GetItemsOfType<OutfitDataSO>())
        if (outfit->OutfitType == type) list.Options.push_back({outfit->Key, outfit->Icon});
    // The handlers are attached by now: a choice that raised Changed here would run Wear, and so
    // store and reload the outfit while the lists are still being filled.
    list.ChooseSilently(GetIndexSelected(worn, list.Options));
}

void Dev_PlayerOutfitChanger::GetOutfits() {
    if (!The<PlayerEquipment>) return LogError(*this, "there is no save to dress the player by");
    const CharacterData& character = The<PlayerEquipment>->SelectedCharacter();
    Fill(*DropdownHead, OutfitTypes::Headgear, character.EquipHead);
    Fill(*DropdownBody, OutfitTypes::BodyArmor, character.EquipBody);
    Fill(*DropdownLegs, OutfitTypes::Pants, character.EquipPants);
    Fill(*DropdownFoot, OutfitTypes::Boots, character.EquipBoots);
    // Unlike the outfit lists, this one has no NONE entry, so an unknown skin key marks the first
    // skin.
    DropdownSkins->Options.clear();
    for (const Ref<ClothSkinDataSO>& skin : ItemsRepository::GetAllFromType<ClothSkinDataSO>())
        DropdownSkins->Options.push_back({skin->Key, skin->Icon});
    DropdownSkins->ChooseSilently(GetIndexSelected(character.Skin, DropdownSkins->Options));
}

void Dev_PlayerOutfitChanger::Wear(const Dropdown& list, int index, OutfitTypes type) {
    // The choice is stored before the reload, because Load is not told what to put on. An index
    // outside the list makes at() throw, before anything is stored.
    The<PlayerEquipment>->SetOutfit(list.Options.at(size_t(index)).Text, type);
    UpdatePlayerOutfit();
}

void Dev_PlayerOutfitChanger::OnSkinSelect(int index) {
    The<PlayerEquipment>->SetSkin(DropdownSkins->Options.at(size_t(index)).Text);
    _player->SkinLoader->Load();
}

void Dev_PlayerOutfitChanger::PrintOutfits() {
    std::string keys;
    for (const Ref<OutfitDataSO>& outfit : ItemsRepository::GetSourceList()->GetItemsOfType<OutfitDataSO>())
        keys += outfit->Key + "\n";
    LogInfo("{0}", keys);
}
