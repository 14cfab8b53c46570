// Every object reaches the single services of its scene, in whatever order they stand, and no other scene's.
#include "game/core/Services.h"
#include "game/levels/manager/LevelManager.h"
#include "tests/Support.h"

namespace {

class Asker : public Component {
    COMPONENT(Asker, Component)
public:
    void OnCreated() override { Hear(The<LevelManager> ? The<LevelManager>->Obj().Name : "none"); }
};
DESCRIBE(Asker) {}

using GameServicesTest = GameTest;

TEST_F(GameServicesTest, EachSceneHasItsOwn) {
    const std::pair<const char*, const char*> scenes[] = {
        {"+ Somebody\n  Asker\n+ First\n  LevelManager", "First"},
        {"+ Somebody\n  Asker", "none"},
        {"+ Somebody\n  Asker\n+ Second\n  LevelManager", "Second"},
    };
    for (auto& [text, level] : scenes) {
        Place(text);
        EXPECT_EQ(Heard(), level);
        World::Clear();
    }
}

}  // namespace
