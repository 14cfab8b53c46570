// Keeps the state of scenes between visits, in the player's store under "GameData".
#pragma once
#include "game/core/entities/Entity.h"

class EntitySerializer : public Component {
    COMPONENT(EntitySerializer, Component)
public:
    struct SceneData {
        std::string LevelName;
        bool IsFirstLoaded = true;          // until its records have been applied once
        std::vector<std::string> Entities;  // one text per entity
    };
    struct GameData {
        std::vector<SceneData> Scenes;
    };

    bool DontDestroy = true;

    void Save(const std::string& levelName);
    void Load(const std::string& levelName) { ApplyStoredDataToLevel(levelName); }
    void Delete(const std::string& levelName);
    static bool LevelIsFirstLoaded(const std::string& levelName);

    static Ref<Entity> GetEntityByID(const std::string& id);
    static void AddEntity(Ref<Entity>);
    static void RemoveEntity(Ref<Entity>);

    void OnCreated() override;

private:
    void ApplyStoredDataToLevel(const std::string& levelName);
    SceneData* Find(const std::string& levelName);

    GameData _gameData;
    static inline PerRun<std::vector<Ref<Entity>>> _loadedEntities;
};
RECORD(EntitySerializer::SceneData, LevelName, IsFirstLoaded, Entities)
RECORD(EntitySerializer::GameData, Scenes)
