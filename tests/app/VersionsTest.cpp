// What happens after an update of the game.
#include "engine/program/App.h"
#include "engine/storage/Preferences.h"
#include "game/app/versions/AppVersionResolver.h"
#include "tests/Support.h"

namespace {

class TestUpdate : public Component, public IAppVersionResolverModule {
    COMPONENT(TestUpdate, Component)
public:
    std::string Version = "1.3";
    bool Fails = false, Restarts = false;
    std::string ResolveVersion() const override { return Version; }
    ResolveTypes ResolveType() const override { return ResolveTypes::Below; }
    bool RequiresRestart() const override { return Restarts; }
    void Resolve() override {
        ::Hear("to-" + Version);
        if (Fails) throw std::runtime_error("no room");
    }
};
DESCRIBE(TestUpdate) {
    FIELDS(Version, Fails, Restarts);
}

class VersionsTest : public GameTest {
protected:
    VersionsTest() { *App::Version = "1.3"; }
};

TEST_F(VersionsTest, VersionsCompareAsNumbers) {
    struct {
        const char *version, *than;
        bool newer;
    } cases[] = {{"1.3", "1.2.9", true},     {"1.10", "1.9", true},   {"1.9", "1.10", false},
                 {"1.2.0", "1.2", false},    {"1.2", "1.2.0", false}, {"2", "1.99.99", true},
                 {"1.2.beta", "1.2", false}, {"", "0", false}};
    for (auto& [version, than, newer] : cases)
        EXPECT_EQ(AppVersionResolver::IsNewer(version, than), newer) << version << " than " << than;
}

TEST_F(VersionsTest, EachKindOfModuleRunsForItsVersions) {
    using Types = IAppVersionResolverModule::ResolveTypes;
    struct Module : IAppVersionResolverModule {
        Types Type;
        explicit Module(Types type) : Type(type) {}
        std::string ResolveVersion() const override { return "1.3"; }
        Types ResolveType() const override { return Type; }
        void Resolve() override {}
    };
    struct {
        const char *previous, *current;
        bool below, equal, either;
    } cases[] = {{"0", "1.3", false, false, false},  // a new player
                 {"1.2", "1.3", true, false, true},
                 {"1.3", "1.4", false, true, true},
                 {"1.1", "1.2", false, false, false},  // the module's version isn't reached yet
                 {"1.4", "1.5", false, false, false}};
    for (auto& [previous, current, below, equal, either] : cases) {
        auto needs = [&, previous = previous, current = current](Types type) {
            return AppVersionResolver::NeedsResolving(Module(type), previous, current);
        };
        EXPECT_EQ(needs(Types::Below), below) << previous;
        EXPECT_EQ(needs(Types::Equal), equal) << previous;
        EXPECT_EQ(needs(Types::BelowAndEqual), either) << previous;
    }
}

TEST_F(VersionsTest, AnUpdateIsDoneOnceAndAFailedOneAgain) {
    Place("+ Updates\n  TestUpdate\n  AppVersionResolver ResolverModules=[Updates:TestUpdate]");
    auto& resolver = At<AppVersionResolver>("Updates");
    resolver.Resolve();
    EXPECT_EQ(Heard(), "");  // a new player has nothing to migrate
    Preferences::SetText("AppVer", "1.2");
    At<TestUpdate>("Updates").Fails = true;
    resolver.Resolve();
    EXPECT_EQ(Logged(), "/Updates:TestUpdate: no room\n");
    At<TestUpdate>("Updates").Fails = false;
    resolver.Resolve();
    resolver.Resolve();
    EXPECT_EQ(Heard(), "to-1.3 to-1.3");
    EXPECT_EQ(Preferences::GetText("AppVer"), "1.3");
}

TEST_F(VersionsTest, AnUpdateThatNeverSucceedsKeepsNobodyFromTheGame) {
    for (const char* scene : {"Boot", "Game"}) Content::SetFile(Format("scenes/{0}.scene", scene), "+ Scene");
    Preferences::SetText("AppVer", "1.2");
    int restarts = 0;
    for (int start = 0; start < 3; ++start) {
        Scenes::LoadNow("Game");
        Place(R"(
            + Good
              TestUpdate Restarts=true
            + Bad
              TestUpdate Fails=true
              AppVersionResolver ResolverModules=[Good:TestUpdate Bad:TestUpdate]
        )");
        At<AppVersionResolver>("Bad").Resolve();
        Step(0.1);
        restarts += Scenes::ActiveName() == "Boot";
    }
    EXPECT_EQ(restarts, 1);
    Logged();
    Heard();
}

}  // namespace
