// Part of a scene that keeps its state: restores the state when the scene opens, and saves it when the
// program is paused or when asked.
#pragma once
#include "game/core/entities/EntitySerializer.h"

class SceneSaveManager : public Component {
    COMPONENT(SceneSaveManager, Component)
public:
    bool SaveOnQuit = true;
    std::string LevelName;  // the scene's

    void Save();
    void Delete();
    void EnableQuitSave() { SaveOnQuit = true; }
    void DisableQuitSave() { SaveOnQuit = false; }
    bool LevelIsFirstLoaded() const { return EntitySerializer::LevelIsFirstLoaded(LevelName); }

    void OnCreated() override;
    void OnPaused(bool paused) override;
};
