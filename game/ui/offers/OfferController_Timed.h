// An offer that expires, even while the game is closed.
#pragma once
#include "game/economy/store/IAPProducts.h"
#include "game/ui/offers/ITimedOffer.h"
#include "game/ui/offers/OfferController.h"

class OfferController_Timed : public OfferController, public ITimedOffer {
    COMPONENT(OfferController_Timed, OfferController)
public:
    OfferController_Timed() { ShowEndOnFail = false; }

    bool IsRunning = false;
    bool IsTimed = true;  // false: it never expires
    int64_t DurationSecound = 30;
    std::string TimeLeftString;
    bool IAPOffer = false;  // it sells IAPProduct
    Ref<Zemko::PurchasesSystem::IAP::IAPProductDataSO> IAPProduct;
    bool WaitIAPSystem = false;  // unavailable until the store is ready

    void Run();  // starts the countdown, or continues it
    void Stop() { IsRunning = false; }
    void ResetAll();

    int64_t EndTime() const;       // Unix seconds; -1: not started
    int64_t LastShowTime() const;  // of the player's last answer; 0: none
    bool IsTaken() const;

    static std::string GetTimeLeftString(int64_t currentTime, int64_t endTime);       // "1:05:09"
    static std::string GetTimeLeftShortString(int64_t currentTime, int64_t endTime);  // "1:05"

    std::string GetTimeLeft() const override { return TimeLeftString; }
    bool IsAvailable() override;
    void OnFrame() override;

protected:
    bool PrepareDialog(DialogPopup&) override;
    void OnShown() override;
    void OnAnswer(Response) override;

private:
    void SetTime(const char* name, int64_t time);
    void SetTaken(bool);
};
