// The game's fixed settings.
#pragma once

class LocationsDataSO;

class GameConfigSO : public Asset {
    ASSET(GameConfigSO, Asset)
public:
    int TargetFPS = 180;
    Ref<::LocationsDataSO> LocationsData;  // the campaign
    int LevelCountForUnlockMenu = 2;       // global level index from which the main menu is open
    int LevelCountForReturnToMenu = 4;  // global level index from which a lost level may be left for the menu
};
