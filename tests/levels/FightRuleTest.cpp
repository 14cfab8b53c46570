// What --check says about a level's fights and its scenery.
#include "engine/content/text/ContentCheck.h"
#include "tests/Support.h"

namespace {

class FightRuleTest : public GameTest {
protected:
    // Checks a scene in place of a real level: sandbags that face three posts, and more text.
    std::string Check(
        const std::string& more,
        const std::string& posts = "Scenery/Left/sit_left Scenery/Middle/sit_left Scenery/Right/sit_left") {
        Content::SetFile("scenes/3 Clinic.scene", R"(
+ Scenery
  + Ground < kit/ground/ground
  + Cover < kit/covers/sandbags
  + Left < kit/covers/sandbags at -6 0 22 turn 180
  + Middle < kit/covers/sandbags at 0 0 24 turn 180
  + Right < kit/covers/sandbags at 6 0 22 turn 180
)" + more + R"(
+ Route
  + First
    Fight Shelter=Scenery/Cover/sit_left
    GuardWave Posts=[)" + posts + "]\n");
        bool isGood = CheckContent("scenes/3 Clinic");
        std::string logged = Logged();
        EXPECT_EQ(isGood, logged.empty());
        return logged;
    }
};

TEST_F(FightRuleTest, AFairFightHasNoFaults) {
    EXPECT_EQ(Check(""), "");
}

TEST_F(FightRuleTest, FaultsNameTheFightAndWhatIsInTheWay) {
    const std::string start = "scenes/3 Clinic.scene: First: ";
    EXPECT_EQ(Check("", "Scenery/Left/sit_left Scenery/Right/sit_left"),
              start + "guards have 2 posts; a fight needs 3 to 6\n");

    std::string walled = Check("  + Wall at 0 1.5 12\n    BoxCollider Size=[3 3 0.3]\n");
    EXPECT_NE(walled.find(start + "no free shot at /Scenery/Middle/sit_left/Shelter: /Scenery/Wall"),
              walled.npos);
    EXPECT_NE(walled.find("can't shoot back"), walled.npos);
    EXPECT_NE(walled.find("/Scenery/Wall stops"), walled.npos) << walled;

    std::string covered = Check("  + Area at 0 1 12\n    BoxCollider IsTrigger=true Size=[3 3 3]\n");
    EXPECT_NE(covered.find("/Scenery/Area swallows shots"), covered.npos) << covered;

    std::string buried = Check("  + Crate < kit/covers/crate at 0.8 0 25\n");
    EXPECT_NE(buried.find("/Scenery/Middle/sit_left/Shelter lies 1."), buried.npos) << buried;

    std::string narrow = Check("  + Crate < kit/covers/crate at 0 0 20 turn 180\n",
                               "Scenery/Left/sit_left Scenery/Crate/sit_left Scenery/Crate/sit_right");
    EXPECT_EQ(narrow, start +
                          "/Scenery/Crate/sit_left and /Scenery/Crate/sit_right are one place: "
                          "guards would stand in each other\n");

    std::string turned = Check("  + Back < kit/covers/sandbags at -3 0 17\n",
                               "Scenery/Left/sit_left Scenery/Back/sit_left Scenery/Right/sit_left");
    EXPECT_NE(turned.find("/Scenery/Back/sit_left/Shelter faces away from the player"), turned.npos)
        << turned;

    std::string raised = Check("  + High < kit/covers/sandbags at 0 9 16 turn 180\n",
                               "Scenery/Left/sit_left Scenery/High/sit_left Scenery/Right/sit_left");
    EXPECT_NE(raised.find("/Scenery/High floats at 9 m"), raised.npos);
    EXPECT_NE(raised.find("hits the helmet of who hides"), raised.npos);
}

}  // namespace
