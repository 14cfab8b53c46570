// An object whose state a scene keeps between visits: its position, whether it is active, and the data of its
// components.
#pragma once

class ISerializeSave {
public:
    virtual ~ISerializeSave() = default;
    virtual std::string GetSaveData() = 0;
    virtual void SetSaveData(const std::string& data) = 0;
};

class Entity : public Component {
    COMPONENT(Entity, Component)
public:
    struct Vector {
        float x = 0, y = 0, z = 0;
    };
    struct Rotation {
        float x = 0, y = 0, z = 0, w = 1;
    };
    struct BasicData {
        std::string PrefabGUID;  // always empty
        std::string ID;
        bool Active = false;
        Vector Pos;
        Rotation Rot;
        std::vector<std::string> CmpsData;
    };

    std::string ID;  // unique; an entity without an ID is never saved
    bool SaveTransform = true, SaveActive = true;
    std::vector<Ref<Component>> SerializableComponents;
    bool IsLoaded = false;

    virtual std::string GetData();
    virtual void SetData(const std::string& entityData);

    void SetNewGUID() { ID = GetNewGUID(); }
    static std::string GetNewGUID();
    static Ref<Entity> GetEntityByID(const std::string& id);

    void OnCreated() override;
    void OnDestroyed() override;
};
RECORD(Entity::Vector, x, y, z)
RECORD(Entity::Rotation, x, y, z, w)
RECORD(Entity::BasicData, PrefabGUID, ID, Active, Pos, Rot, CmpsData)
