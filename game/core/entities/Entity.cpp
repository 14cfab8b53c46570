#include "game/core/entities/Entity.h"

#include "engine/content/Json.h"
#include "engine/math/Random.h"
#include "game/core/entities/EntitySerializer.h"

DESCRIBE(Entity) {
    FIELDS(ID, SaveTransform, SaveActive, SerializableComponents);
}

void Entity::OnCreated() {
    EntitySerializer::AddEntity(this);
}
void Entity::OnDestroyed() {
    EntitySerializer::RemoveEntity(this);
}
Ref<Entity> Entity::GetEntityByID(const std::string& id) {
    return EntitySerializer::GetEntityByID(id);
}

std::string Entity::GetNewGUID() {
    static constexpr char kDigits[] = "0123456789abcdef";
    std::string guid = "xxxxxxxx-xxxx-4xxx-xxxx-xxxxxxxxxxxx";
    for (char& c : guid)
        if (c == 'x') c = kDigits[Random::Range(0, 16)];
    return guid;
}

// Finds what saves a component's state: the component itself, or the first one on its object that can.
static ISerializeSave* StateOf(const Ref<Component>& component) {
    if (!component) return nullptr;
    if (auto* own = Cast<ISerializeSave>(component.Get())) return own;
    return component->Obj().GetComponent<ISerializeSave>().Get();
}

std::string Entity::GetData() {
    Vec3 position = Obj().Position();
    Quat rotation = Obj().Rotation();
    BasicData data{.ID = ID,
                   .Active = Obj().ActiveSelf(),
                   .Pos = {position.x, position.y, position.z},
                   .Rot = {rotation.x, rotation.y, rotation.z, rotation.w}};
    for (const Ref<Component>& component : SerializableComponents) {
        ISerializeSave* state = StateOf(component);
        data.CmpsData.push_back(state ? state->GetSaveData() : "");
    }
    return ToJson(data, JsonStyle::Compact);
}

void Entity::SetData(const std::string& entityData) {
    BasicData data = FromJson<BasicData>(entityData).value_or(BasicData{});
    IsLoaded = true;
    ID = data.ID;
    if (SaveTransform) {
        Obj().SetPosition({data.Pos.x, data.Pos.y, data.Pos.z});
        Obj().SetRotation({data.Rot.x, data.Rot.y, data.Rot.z, data.Rot.w});
    }
    if (SaveActive) Obj().SetActive(data.Active);
    for (size_t i = 0; i < std::min(data.CmpsData.size(), SerializableComponents.size()); ++i) {
        ISerializeSave* state = StateOf(SerializableComponents[i]);
        if (!state) {
            LogInfo(
                "Load error: Interface ISaveSerialized not exist: Entity Name = {0} ID = {1} Component Index "
                "= {2}",
                Obj().Name, ID, i);
            continue;
        }
        try {
            state->SetSaveData(data.CmpsData[i]);
        } catch (const std::exception& error) {
            LogError("SET SAVE DATA ERROR {0}", error.what());
        }
    }
}
