// Reports each level to the analytics services: its start, its end, and what happened to the player in it.
#pragma once

class PlayerHealth;

class LevelAnalytics : public Component {
    COMPONENT(LevelAnalytics, Component)
public:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnStartLevel();
    void OnEndLevel(bool isWon);
    void OnWinLevel() { OnEndLevel(true); }
    void OnFailLevel() { OnEndLevel(false); }
    void OnHealthItemUsed(float) { ++_medkitUsedCount; }
    void OnHealthChanged(float health);
    void OnApplyCompleteLevel(int globalLevelIndex);
    void ResetStatistics();

    Ref<PlayerHealth> _playerHealth;
    float _playerStartHealth = 0, _playerDamageTaken = 0, _lastPlayerHealth = 0;
    int _medkitUsedCount = 0;
};
