// Levels made of modules: how they are joined, and what they tell on the way.
#include "game/levels/generator/ModulesGenerator.h"
#include "tests/Support.h"

namespace {

using namespace Brimvale::LevelGenerator;

class GeneratorTest : public GameTest {
protected:
    GeneratorTest() {
        for (auto [name, turn] : {std::pair{"Road", "Straight"}, {"Bend", "Left"}, {"Curve", "Right"}}) {
            int angle = std::string_view(turn) == "Left" ? -90 : std::string_view(turn) == "Right" ? 90 : 0;
            Content::SetFile(Format("test/{0}.prefab", name), Format(R"(
+ {0}
  Module Turn={1} EnterConnector=In ExitConnector=Out ExitLink=Link EnterPoint=In/Point
  + In at 1 0 0
    + Point at 0.5 0 1
      WayPoint
  + Out at 3 0 10 turn 0 {2} 0
  + Link
    NavLink Start=[0 0 9] End=[0 0 11]
)",
                                                                     name, turn, angle));
            Content::SetFile(Format("test/{0}s.asset", name),
                             Format("ModuleVariationSO Templates=[test/{0}]", name));
        }
        Content::SetFile("test/all.asset", "ModulesSetSO Items=[test/Roads test/Bends test/Curves]");
    }
    ModulesController& PlaceChain(int modules, const char* fields = "") {
        std::string text = Format("+ Chain at 5 0 0\n  ModulesController {0}\n", fields);
        for (int i = 0; i < modules; ++i) text += Format("  + M{0} < test/Road\n", i);
        Place(text);
        auto& chain = At<ModulesController>("Chain");
        chain.ModuleBecameObsolete.Add(&witness, [](Ref<Module> it) { Hear("-" + it->Obj().Name); });
        chain.AllModulesCompletedEvent.Add(&witness, [] { Hear("all"); });
        return chain;
    }
    static Module& Nth(const ModulesController& chain, size_t i) { return *chain.Modules()[i]; }
};

TEST_F(GeneratorTest, TheChainTellsWhatLiesBehindAndWhenItIsDone) {
    ModulesController& chain = PlaceChain(5);
    Step(0.1);
    EXPECT_TRUE(chain.IsReady);
    for (size_t i = 0; i < 5; ++i) Nth(chain, i).EnterPoint->Enter({});
    EXPECT_EQ(Heard(), "-M0 -M1 -M2");
    Nth(chain, 4).CallComplete();
    Nth(chain, 4).CallComplete();
    EXPECT_EQ(Heard(), "all");
    Ref<Module> next;
    EXPECT_FALSE(chain.TryGetNextModule(&Nth(chain, 4), next));
}

TEST_F(GeneratorTest, TheLastPlayableModuleStaysTheLastWhenEarlierOnesGo) {
    ModulesController& chain = PlaceChain(5, "LastPlayableModuleIndex=2");
    Ref<Module> last = &Nth(chain, 2);
    chain.RemoveFirst();
    Step(0.1);
    EXPECT_EQ(chain.GetLastPlayableModule(), last);
    Nth(chain, 2).EnterPoint->Enter({});
    EXPECT_EQ(Heard(), "") << "that is scenery";
    last->CallComplete();
    EXPECT_EQ(Heard(), "all");
}

TEST_F(GeneratorTest, NeighboursOfARemovedModuleMeet) {
    ModulesController& chain = PlaceChain(3);
    Ref<Module> first = &Nth(chain, 0), last = &Nth(chain, 2);
    chain.Unregister(&Nth(chain, 1));
    EXPECT_EQ(first->NextModule, last);
    EXPECT_EQ(last->PrevModule, first);
    EXPECT_THROW(first->LinkNextModule(first), std::logic_error);
}

TEST_F(GeneratorTest, ThePathNeverBendsTwiceToOneSideAndItsPiecesMeet) {
    ModulesController& chain = PlaceChain(0);
    auto& generator = Place<ModulesGenerator>();
    generator.Controller = &chain;
    generator.ModulesSet = Content::Find<ModulesSetSO>("test/all");
    int turns = 0;
    std::set<ModuleTurns> seen;
    for (int i = 0; i < 40; ++i) {
        Ref<Module> module = generator.GenerateNext();
        ASSERT_TRUE(module);
        turns += TurnValue(module->Turn);
        seen.insert(module->Turn);
        EXPECT_LE(std::abs(turns), 1);
        EXPECT_EQ(chain.TurnAccumulator, turns);
    }
    EXPECT_EQ(seen.size(), 3u);
    for (size_t i = 1; i < chain.Modules().size(); ++i) {
        const Module &before = Nth(chain, i - 1), &module = Nth(chain, i);
        EXPECT_LT(Length(module.EnterConnector->Position() - before.ExitConnector->Position()), 0.01f);
        EXPECT_GT(Dot(module.EnterConnector->Forward(), before.ExitConnector->Forward()), 0.999f);
        Vec3 end = before.ExitLink->Obj().Pose().Point(before.ExitLink->End);
        Vec3 aside = module.EnterPoint->Obj().Position() - end, forward = before.ExitConnector->Forward();
        EXPECT_LT(Length(aside - forward * Dot(aside, forward)), 0.01f)
            << "the link ends before the entry point";
    }
}

TEST_F(GeneratorTest, WhatIsThereIsNotTakenAgain) {
    ModulesController& chain = PlaceChain(0);
    auto& generator = Place<ModulesGenerator>();
    generator.Controller = &chain;
    generator.ModulesSet = Content::Find<ModulesSetSO>("test/all");
    std::set<std::string> names;
    for (int i = 0; i < 3; ++i) {
        Ref<Module> module = generator.GenerateNextNoRepeat();
        if (!module) break;
        names.insert(module->Obj().Name);
    }
    EXPECT_EQ(names.size(), chain.Modules().size());
    while (generator.GenerateNextNoRepeat()) {}
    EXPECT_EQ(Logged(), "Candidate not found\nNext module not found (NoRepeat)\n");
    EXPECT_FALSE(generator.Replace(chain.FirstModule()));
    EXPECT_EQ(Logged(), "Replace only in edit mode\n");
    generator.Clear();
    EXPECT_TRUE(chain.Modules().empty());
}

TEST_F(GeneratorTest, AModuleIsExchangedBeforeTheSceneLives) {
    Content::SetFile("test/Lane.prefab", "+ Lane < test/Road");
    Content::SetFile("test/straight.asset", "ModuleVariationSO Templates=[test/Road test/Lane]");
    Content::SetFile("test/few.asset", "ModulesSetSO Items=[test/straight]");
    SceneObject& sleeping = World::CreateAsleep("Sleeping");
    auto chain = sleeping.AddComponent<ModulesController>();
    auto generator = sleeping.AddComponent<ModulesGenerator>();
    generator->Controller = chain;
    generator->ModulesSet = Content::Find<ModulesSetSO>("test/few");
    Ref<Module> first = generator->GenerateNext(), second = generator->GenerateNext();
    std::string before = first->Obj().Name;
    Ref<Module> other = generator->ReplaceVariant(first);
    ASSERT_TRUE(other);
    EXPECT_FALSE(first);
    EXPECT_NE(other->Obj().Name, before);
    EXPECT_EQ(other->Obj().SiblingIndex(), 0u);
    EXPECT_LT(Length(second->EnterConnector->Position() - other->ExitConnector->Position()), 0.01f);
    sleeping.Wake();
    EXPECT_EQ(chain->Modules(), (ModulesController::Chain{other, second}));
}

}  // namespace
