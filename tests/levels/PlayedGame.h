// The whole game from its first scene, played with fingers.
#pragma once
#include "game/levels/manager/LevelManager.h"
#include "tests/engine/ui/UiTest.h"
#include "tests/levels/Person.h"

class PlayedGameTest : public UiTest {
protected:
    // Starts a new run of the program, which knows only what was saved under this name.
    void Start(const std::string& saves, uint64_t seed = 1);

    // Starts only this level, with gear that suits it: "19 Ferry" or "19".
    void StartLevel(const std::string& level, uint64_t seed = 1);

    // From now on the automated player plays, also after a loss.
    static SceneObject& LetTheAutomatedPlayerPlay(bool cheats = false);

    static LevelManager::States State();
    static SceneObject* Shown(const char* path);  // null while it is switched off

    // Runs frames until it is done, while the person plays if there is one. False if it takes longer.
    template <class Test>
    bool Until(double seconds, Test isDone, Person* person = nullptr) {
        for (double end = Time::Real + seconds; !isDone();) {
            if (Time::Real >= end) return false;
            if (person) person->Act();
            Frame();
        }
        return true;
    }
    bool UntilLevelRuns(Person* person = nullptr);
};
