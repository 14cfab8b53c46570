// Everything in the catalogue must be for sale or a prize, except for things that are still to come.
#include <set>

#include "engine/content/text/ContentCheck.h"
#include "game/economy/items/ItemsListSO.h"
#include "game/economy/season/BattlePassDataSO.h"
#include "game/ui/store/buttons/IAPButtonView.h"

// Collects the keys from the item lists under shop/. A thing counts as sold when it has a price
// above zero or is for VIPs.
static std::set<std::string> SoldInShops() {
    std::set<std::string> keys;
    for (const std::string& file : Content::Files()) {
        if (!file.starts_with("shop/") || !file.ends_with(".asset")) continue;
        // Assets are found without their ending: "shop/guns.asset" is asked for as "shop/guns".
        // What is no item list gives null and is passed over as an empty list.
        auto list = Content::Find<ItemsListSO>(file.substr(0, file.rfind('.')));
        for (const Ref<ItemDataSO>& item : list ? list->Items : std::vector<Ref<ItemDataSO>>())
            if (item && (item->ShopData.Price.Value > 0 || item->ShopData.IsVip)) keys.insert(item->Key);
    }
    return keys;
}

// Rewards name things by ItemKey, store products by Data.
static std::set<std::string> GivenAway() {
    // Searches the plain text of assets, prefabs and scenes, so nothing has to be loaded and a new
    // kind of reward is found too, provided that it uses one of the two words.
    std::set<std::string> keys;
    for (const std::string& file : Content::Files()) {
        bool isText = file.ends_with(".asset") || file.ends_with(".prefab") || file.ends_with(".scene");
        std::string text = isText ? Content::ReadFile(file).value_or("") : "";
        for (std::string_view word : {"ItemKey=", "Data="})
            for (size_t at = text.find(word); at != text.npos; at = text.find(word, at)) {
                // In "ItemKey=coins Amount=5" the position moves behind the equals sign, and the
                // space ends the key "coins". A value at the very end of the text runs to that
                // end. The next search goes on from here and can't find the same word again.
                at += word.size();
                keys.insert(text.substr(at, text.find_first_of(" }\n", at) - at));
            }
    }
    return keys;
}

static void CheckCatalogue(const std::string& path) {
    // The rule is called for each asset, but both sets are gathered from all files, so the work is
    // done for the catalogue alone.
    if (path != "ItemsDatabase") return;
    std::set<std::string> sold = SoldInShops(), given = GivenAway();
    for (const Ref<ItemDataSO>& item : Content::Find<ItemsListSO>(path)->Items) {
        if (!item || sold.count(item->Key) || given.count(item->Key)) continue;
        // Things marked AlwaysLocked are still to come, and those marked AlwaysPurchased are owned
        // already; neither needs a seller.
        ItemShopStateFlags states = item->ShopData.States;
        if (Has(states, ItemShopStateFlags::AlwaysLocked) || Has(states, ItemShopStateFlags::AlwaysPurchased))
            continue;
        LogError("{0}.asset: nobody sells or gives a {1}", path, item->Key);
    }
}

// The season's dialog must sell that season's card: another one would open no prizes.
static void CheckSeasonCard(const std::string& path) {
    using Zemko::PurchasesSystem::IAP::IAPButtonView;
    // Other prefabs may sell what they like. In this one each button must offer the season's key,
    // inactive buttons too.
    if (path != "ui/dialogs/season") return;
    const std::string& season = Content::Find<BattlePassDataSO>("season/season")->DefaultData.Key;
    for (const Ref<IAPButtonView>& button : World::FindAll<IAPButtonView>(Inactive::Include))
        if (button->ProductId() != season)
            LogError("{0}.prefab: it sells {1}, but the season is {2}", path, button->ProductId(), season);
}

static const ContentRule kCatalogue(".asset", CheckCatalogue), kSeasonCard(".prefab", CheckSeasonCard);
