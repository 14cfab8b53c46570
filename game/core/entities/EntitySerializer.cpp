#include "game/core/entities/EntitySerializer.h"

#include "engine/content/Json.h"
#include "engine/content/Scenes.h"
#include "engine/storage/Preferences.h"
#include "game/core/Order.h"
#include "game/core/Services.h"

static const char* const kGameDataKey = "GameData";

DESCRIBE(EntitySerializer) {
    FIELDS(DontDestroy);
    ORDER(Order::EntityRecords);
}

void EntitySerializer::OnCreated() {
    if (The<EntitySerializer>) return World::Destroy(Obj());
    The<EntitySerializer> = this;
    if (DontDestroy) Obj().Persistent = true;
    if (auto stored = FromJson<GameData>(Preferences::GetText(kGameDataKey))) _gameData = std::move(*stored);
}

// ---- The scenes' records
EntitySerializer::SceneData* EntitySerializer::Find(const std::string& levelName) {
    for (SceneData& scene : _gameData.Scenes)
        if (scene.LevelName == levelName) return &scene;
    return nullptr;
}

bool EntitySerializer::LevelIsFirstLoaded(const std::string& levelName) {
    const SceneData* scene = The<EntitySerializer> ? The<EntitySerializer>->Find(levelName) : nullptr;
    return !scene || scene->IsFirstLoaded;
}

void EntitySerializer::Save(const std::string& levelName) {
    SceneData* scene = Find(levelName);
    if (!scene) scene = &_gameData.Scenes.emplace_back(SceneData{.LevelName = levelName});
    scene->Entities.clear();
    for (const Ref<Entity>& entity : World::FindAll<Entity>(Inactive::Include))
        if (!entity->ID.empty()) scene->Entities.push_back(entity->GetData());
    Preferences::SetText(kGameDataKey, ToJson(_gameData));
    Preferences::Flush();
}

void EntitySerializer::Delete(const std::string& levelName) {
    std::erase_if(_gameData.Scenes, [&](const SceneData& scene) { return scene.LevelName == levelName; });
}

void EntitySerializer::ApplyStoredDataToLevel(const std::string& levelName) {
    SceneData* scene = Find(levelName);
    if (!scene) return;
    scene->IsFirstLoaded = false;
    std::vector<Ref<Entity>> entities = World::FindAll<Entity>(Inactive::Include);
    for (const std::string& record : std::vector(scene->Entities)) {
        std::string id = FromJson<Entity::BasicData>(record).value_or(Entity::BasicData{}).ID;
        auto found =
            std::find_if(entities.begin(), entities.end(), [&](auto& entity) { return entity->ID == id; });
        if (id.empty() || found == entities.end()) continue;
        Ref<Entity> entity = *found;
        entities.erase(found);  // each entity takes one record at most
        entity->SetData(record);
    }
}

// ---- All entities that exist
Ref<Entity> EntitySerializer::GetEntityByID(const std::string& id) {
    for (const Ref<Entity>& entity : *_loadedEntities)
        if (entity && entity->ID == id) return entity;
    return {};
}
void EntitySerializer::AddEntity(Ref<Entity> entity) {
    _loadedEntities->push_back(entity);
}
void EntitySerializer::RemoveEntity(Ref<Entity> entity) {
    std::erase(*_loadedEntities, entity);
}
