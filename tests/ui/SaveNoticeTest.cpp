// Players whose progress can't be saved are told so, in the menu and before the game starts.
#include "game/ui/notifications/SaveNotice.h"

#include <filesystem>

#include "platform/device/Device.h"
#include "tests/Support.h"

namespace {

// A fixture whose save folder is only a path: nothing here creates it, so a save opened at folder
// + "/player" has no directory to be written to until a test makes one.
class SaveNoticeTest : public GameTest {
protected:
    SaveNoticeTest() {
        Place("+ Popups\n  UiRect\n  Canvas\n  PopupContainer");
        platform::Device::Get().IsAttended = true;
    }
    // Looks in the log before the base class ends the test, so that a test of this fixture in
    // which no save was refused fails.
    void TearDown() override {
        EXPECT_NE(Logged().find("cannot be"), std::string::npos);
        GameTest::TearDown();
    }
    static Ref<SaveNoticeDialog> Dialog() { return World::Find<SaveNoticeDialog>(); }

    std::string folder = TestFolder() + "/gone";
};

TEST_F(SaveNoticeTest, OnceUntilItWorksAgain) {
    // Writes the number of the current frame, so that each call made after a Step has a new value
    // to save, then waits until the writing has succeeded or failed.
    auto change = [] {
        Preferences::SetInt("value", int(Time::Frame));
        Preferences::Flush();
        Preferences::Settle();
    };
    Preferences::Open(folder + "/player");
    Place("+ Attention\n  AttentionController\n  SaveNotice DialogAsset=ui/dialogs/cant_save");
    Step(0.5);
    EXPECT_FALSE(Dialog());
    change();
    Step(0.5);
    ASSERT_TRUE(Dialog());
    EXPECT_NE(Dialog()->Reason->Text.find("No such file or directory"), std::string::npos);
    Dialog()->TryAgain();
    EXPECT_TRUE(Dialog()->Reason->Text.starts_with("That didn't help"));
    // The player closes the dialog with the fault still there. The next failed save must not bring
    // it back.
    Dialog()->Dialog->Hide();
    Step(0.5);
    change();
    Step(0.5);
    EXPECT_FALSE(Dialog());

    // One save that works arms the notice again, so the failure after the folder is removed counts
    // as a new one.
    std::filesystem::create_directory(folder);
    change();
    Step(0.5);
    std::filesystem::remove_all(folder);
    change();
    Step(0.5);
    ASSERT_TRUE(Dialog());
    std::filesystem::create_directory(folder);
    Dialog()->TryAgain();
    Step(0.5);
    EXPECT_FALSE(Dialog());
}

TEST_F(SaveNoticeTest, WhoLeavesTheMenuBeforeItCameIsToldInTheNextOne) {
    const std::string menuText =
        "+ Attention\n  AttentionController\n  SaveNotice DialogAsset=ui/dialogs/cant_save\n";
    std::filesystem::remove_all(folder);
    Preferences::Open(folder + "/player");
    // The lesson in this menu keeps the notice waiting although the save has already failed.
    SceneObject& menu = Place(menuText + "  TutorialObject ActiveOnEnable=true UseKey=false");
    Step(0.5);
    Preferences::SetInt("value", 1);
    Preferences::Settle();
    Step(0.5);
    EXPECT_FALSE(Dialog()) << "the lesson has the screen";
    World::Destroy(menu);
    Step(0.1);
    // Nothing is changed after the first menu is gone, so this menu's notice has to find the
    // earlier failure and can't rely on a new one.
    Place(menuText);
    Step(0.5);
    ASSERT_TRUE(Dialog());
    std::filesystem::create_directory(folder);
    Dialog()->TryAgain();
}

TEST_F(SaveNoticeTest, ASaveThatCannotBeOpenedHoldsTheStartUntilItIsAnswered) {
    Preferences::Open(folder);
    Preferences::SetInt("value", 7);
    Preferences::Settle();
    // The good save is put aside and a directory takes its name, which makes the second Open fail
    // on something that exists, unlike a missing file.
    std::filesystem::rename(folder, folder + "_aside");
    std::filesystem::create_directory(folder);  // a folder can't be read as a save
    Preferences::Open(folder);
    Place("+ Check\n  SaveCheck DialogAsset=ui/dialogs/cant_save\n    DoneEvent -> Witness.Hear(starts)");
    Step(1);
    ASSERT_TRUE(Dialog());
    // DoneEvent has to wait for the answer: raised now, it would start the game without the
    // player's progress.
    EXPECT_EQ(Heard(), "");
    // This removes only an empty directory and throws otherwise, so it also shows that nothing was
    // written into it.
    std::filesystem::remove(folder);
    std::filesystem::rename(folder + "_aside", folder);
    Dialog()->TryAgain();
    Step(0.5);
    EXPECT_EQ(Heard(), "starts");
    // The 7 proves that the retry read the old save and that no empty one took its place.
    EXPECT_EQ(Preferences::GetInt("value"), 7);
}

}  // namespace
