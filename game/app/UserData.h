// The player's own modules, each with its part of the save.
#pragma once

class AppDataStorage;
class DailyMissionsManager;
class PlayerEquipment;
class UserStats;
namespace Achievements {
class AchievementsSystem;
}
namespace BattlePassModule {
class BattlePassManager;
}
namespace Brimvale::Energy {
class EnergySystem;
}
namespace GamePurchases {
class WalletManager;
}

class UserData : public Component {
    COMPONENT(UserData, Component)
public:
    Ref<UserStats> Stats;
    Ref<GamePurchases::WalletManager> Wallet;
    Ref<PlayerEquipment> Equipment;
    Ref<::Achievements::AchievementsSystem> Achievements;
    Ref<BattlePassModule::BattlePassManager> GetBattlePassManager;
    Ref<DailyMissionsManager> GetDailyMissionsManager;
    Ref<Brimvale::Energy::EnergySystem> Energy;
    std::string Name;  // shown on the screens; not saved

    void Init(Ref<AppDataStorage> storage);
    void Save() {}  // does nothing: the storage's owner saves it
};
