// Starts a level, ends it once, and leads on to the next one. The scene reaches the player through it.
#pragma once
#include "game/levels/rewards/IDynamicRewardModule.h"

class CanvasGroupFader;
class EventSO;
class Humanoid;
class LevelInfoSO;
class MissionSO;
class PlayerHumanoid;
class SceneLoaderController;
class Stopwatch;

class LevelManager : public Component {
    COMPONENT(LevelManager, Component)
public:
    enum class States { None, Run, End };

    Ref<Humanoid> Player;
    Ref<LevelInfoSO> CurrentLevel;
    Ref<Stopwatch> LevelTimer;
    std::string MenuSceneName = "MainMenu";
    std::vector<Ref<SceneObject>> InitialRewardModules;
    Ref<CanvasGroupFader> Fader;  // covers the scene until the level starts
    Ref<SceneLoaderController> Loader;
    Ref<EventSO> StartEvent, WinEvent, FailEvent;

    static inline Event<int> ApplyCompleteLevelEvent;  // the won level's number over all missions

    States State() const { return _state; }
    static bool IsOver();  // the scene's level has ended, or its player is dead
    Ref<PlayerHumanoid> GetPlayer() const;

    void LevelStart();
    void LevelEnd(bool isWon);                          // only the first call counts
    int LossesInARow() const { return _lossesInARow; }  // of this level, up to now
    void StopLevelTimer();
    void OnCompleteLevel();  // only announces the win
    void OnFailLevel();
    void TestLevelWin() { LevelEnd(true); }
    void TestLevelFail() { LevelEnd(false); }

    // ---- Rewards. They are complete before the win or the loss is announced.
    void RegisterRewardModule(Ref<IDynamicRewardModule>);
    void UnregisterRewardModule(const Ref<IDynamicRewardModule>&);
    const std::vector<Ref<IDynamicRewardModule>>& RewardModules() const { return _rewardModules; }
    const std::vector<GameRewards::RewardData>& GetDynamicRewards() const { return _dynamicRewards; }

    // ---- Where to go from here
    void Restart();
    void LoadLevel(std::string levelName);
    void ExitToMenu() { LoadLevel(MenuSceneName); }
    void Leave();
    void TryApplyCompleteLevel();  // moves the campaign on to the next level
    static void ApplyCompleteLevel(const Ref<MissionSO>&);
    void LoadNextToMenu();
    void LoadNext();

    void OnCreated() override;

private:
    void CollectRewards(bool isWon);
    void CountLosses(bool isWon);

    static inline Ref<LevelInfoSO> _lastPlayed;
    static inline PerRun<int> _lossesInARow;  // of _lastPlayed
    States _state = States::None;
    bool _endCalled = false;
    std::vector<Ref<IDynamicRewardModule>> _rewardModules;
    std::vector<GameRewards::RewardData> _dynamicRewards;
};
