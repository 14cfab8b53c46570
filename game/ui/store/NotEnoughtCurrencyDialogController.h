// Opens the popup whenever a purchase fails for lack of money.
#pragma once
#include "engine/ui/pictures/Sprite.h"
#include "game/economy/wallet/CurrencyTypes.h"
#include "game/ui/dialogs/DialogPopup.h"

class NotEnoughtMoneyPopup;

class NotEnoughtCurrencyDialogController : public Component {
    COMPONENT(NotEnoughtCurrencyDialogController, Component)
public:
    using CurrencyTypes = GamePurchases::CurrencyTypes;

    Ref<Prefab> PopupAsset;  // with a NotEnoughtMoneyPopup
    bool CanBuy = true;      // the popup may offer the store
    bool CanPlay = true;     // the popup may offer a level to earn money
    Hook<CurrencyTypes> SelectOkEvent, SelectStoreEvent, SelectPlayEvent;

    void OnEvent(int required, int have, std::string currencyId);
    void OnCustomEvent(int required, int have, std::string currencyName, Ref<Sprite> icon);

    void OnEnabled() override;
    void OnDisabled() override;

private:
    Ref<NotEnoughtMoneyPopup> Build();
    void OnSelectOk(std::string id) { Tell(SelectOkEvent, id); }
    void OnSelectStore(std::string id) { Leave(SelectStoreEvent, id); }
    void OnSelectPlay(std::string id) { Leave(SelectPlayEvent, id); }
    // Leads to another page, so all open dialogs close.
    static void Leave(const Hook<CurrencyTypes>&, const std::string& currencyId);
    static void Tell(const Hook<CurrencyTypes>&, const std::string& currencyId);

    Ref<Zemko::UISystem::DialogPopup> _instance;
};
