// Tells the player what he lacks for a purchase, and where it may come from.
#pragma once
#include "engine/ui/Control.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/economy/wallet/CurrencyTypes.h"
#include "game/ui/dialogs/DialogPopup.h"

class NotEnoughtMoneyPopup : public Component {
    COMPONENT(NotEnoughtMoneyPopup, Component)
public:
    struct Context {
        int CurrencyRequired = 0, CurrencyExists = 0;
        std::string CurrencyId;
        bool CanPurchase = false, CanPlay = false;
    };
    std::string HeaderText = "NOT ENOUGH ";
    Ref<Label> HeaderTextView, CurrencyCountView;
    Ref<Image> CurrencyIconView;
    Ref<Button> OkButton, PlayButton, StoreButton;
    Hook<std::string> ClickOkEvent, ClickStoreEvent, ClickPlayEvent;  // the currency's id

    void SetData(const Context&);
    void SetDataCustom(int required, int have, const std::string& currencyName, Ref<Sprite> icon);
    void OnOkButton() { Answer(ClickOkEvent); }
    void OnStoreClick() { Answer(ClickStoreEvent); }
    void OnFarmClick() { Answer(ClickPlayEvent); }

    void OnCreated() override;

private:
    void FillView(int required, int exists, const std::string& currencyName, Ref<Sprite> icon, bool okButton,
                  bool storeButton, bool playButton);
    void Answer(const Hook<std::string>&);

    Context _context;
};

class NotEnoughtCurrencyDialogController : public Component {
    COMPONENT(NotEnoughtCurrencyDialogController, Component)
public:
    using CurrencyTypes = GamePurchases::CurrencyTypes;

    Ref<Prefab> PopupAsset;  // with a NotEnoughtMoneyPopup
    bool CanBuy = true;      // the store may be offered
    bool CanPlay = true;     // so may a level, for money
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
    // For another page: nothing stays open before it.
    static void Leave(const Hook<CurrencyTypes>&, const std::string& currencyId);
    static void Tell(const Hook<CurrencyTypes>&, const std::string& currencyId);

    Ref<Zemko::UISystem::DialogPopup> _instance;
};
