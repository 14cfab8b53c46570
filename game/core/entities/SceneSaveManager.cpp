#include "game/core/entities/SceneSaveManager.h"

#include "engine/content/Scenes.h"
#include "game/core/Services.h"

DESCRIBE(SceneSaveManager) {
    FIELDS(SaveOnQuit);
    METHODS(Save, Delete, EnableQuitSave, DisableQuitSave);
}

void SceneSaveManager::OnCreated() {
    if (The<SceneSaveManager>) return;
    The<SceneSaveManager> = this;
    LevelName = Scenes::ActiveName();
    if (The<EntitySerializer>) The<EntitySerializer>->Load(LevelName);
}
void SceneSaveManager::Save() {
    if (The<SceneSaveManager> == this && The<EntitySerializer>) The<EntitySerializer>->Save(LevelName);
}
void SceneSaveManager::Delete() {
    if (The<SceneSaveManager> == this && The<EntitySerializer>) The<EntitySerializer>->Delete(LevelName);
}
void SceneSaveManager::OnPaused(bool paused) {
    if (paused && SaveOnQuit) Save();
}
