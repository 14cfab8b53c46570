// Tells the player how much he lacks for a purchase, and where to get it.
#pragma once
#include "engine/ui/controls/Button.h"
#include "engine/ui/pictures/Image.h"
#include "engine/ui/text/Label.h"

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
