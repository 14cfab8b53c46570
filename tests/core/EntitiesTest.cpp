// Scenes that look as the player left them.
#include "engine/storage/Preferences.h"
#include "game/core/Services.h"
#include "game/core/entities/EntitySerializer.h"
#include "game/core/entities/SceneSaveManager.h"
#include "tests/Support.h"

namespace {

class TestState : public Component, public ISerializeSave {
    COMPONENT(TestState, Component)
public:
    std::string Text;
    std::string GetSaveData() override { return Text; }
    void SetSaveData(const std::string& data) override {
        if (data == "spoilt") throw std::runtime_error("unreadable");
        Text = data;
    }
};
DESCRIBE(TestState) {
    FIELDS(Text);
}

class EntitiesTest : public GameTest {
protected:
    EntitiesTest() {
        Content::SetFile("scenes/Depot.scene", R"(
+ Save
  SceneSaveManager
+ Tank at 1 2 3
  Entity ID=tank SerializableComponents=[Tank:TestState]
  TestState Text=new
+ Lamp off
  Entity ID=lamp SaveTransform=false
+ Bag
  Entity
)");
        Content::SetFile("scenes/Street.scene", "+ Street");
        Place<EntitySerializer>();
    }
    void Visit(const char* scene) { Scenes::LoadNow(scene); }
};

TEST_F(EntitiesTest, WhatWasSavedStandsThereAtTheNextVisit) {
    Visit("Depot");
    EXPECT_TRUE(The<SceneSaveManager>->LevelIsFirstLoaded());
    At<Entity>("Tank").Obj().SetPosition({7, 0, -1});
    At<Entity>("Lamp").Obj().SetActive(true);
    At<Entity>("Lamp").Obj().SetPosition({4, 4, 4});
    At<Entity>("Bag").Obj().SetPosition({5, 5, 5});
    At<TestState>("Tank").Text = "fuelled";
    World::SetPaused(true);
    Visit("Street");
    EXPECT_TRUE(EntitySerializer::LevelIsFirstLoaded("Depot"));
    Visit("Depot");
    EXPECT_FALSE(The<SceneSaveManager>->LevelIsFirstLoaded());
    EXPECT_EQ(At<Entity>("Tank").Obj().Position(), (Vec3{7, 0, -1}));
    EXPECT_EQ(At<TestState>("Tank").Text, "fuelled");
    EXPECT_TRUE(At<Entity>("Lamp").Obj().Active());
    EXPECT_EQ(At<Entity>("Lamp").Obj().Position(), (Vec3{0, 0, 0}));
    EXPECT_EQ(At<Entity>("Bag").Obj().Position(), (Vec3{0, 0, 0}));  // without an ID it isn't saved
}

TEST_F(EntitiesTest, SpoiltRecordsLeaveTheScenesOwnState) {
    Preferences::SetText("GameData", R"({"Scenes": [{"LevelName": "Depot", "Entities": ["nonsense",
        "{\"ID\": \"tank\", \"Active\": true, \"Pos\": {\"x\": 1}, \"CmpsData\": [\"spoilt\", \"too many\"]}"]}]})");
    World::Destroy(The<EntitySerializer>->Obj());
    Frame();
    Place<EntitySerializer>();
    Visit("Depot");
    EXPECT_EQ(At<TestState>("Tank").Text, "new");
    EXPECT_EQ(Logged(), "SET SAVE DATA ERROR unreadable\n");
}

}  // namespace
