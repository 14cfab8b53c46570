// The home base: what the player owns, and the next level on his way.
#pragma once
#include "engine/ui/Label.h"
#include "game/economy/wallet/TransactionData.h"

class MissionSO;
class SceneLoaderController;

class HomeScreen : public Component {
    COMPONENT(HomeScreen, Component)
public:
    Ref<SceneLoaderController> Loader;
    Ref<Label> LevelNumber, LevelName, Money, Gold;

    void Play();

    void OnStarted() override;

private:
    static Ref<MissionSO> ChooseMission();  // the first one that is open and not done
    void ShowWallet();
    void OnWallet(GamePurchases::TransactionData) { ShowWallet(); }
};
