#include "tests/ui/PlayedMenu.h"

#include "game/autoplayer/AutoPlayerTarget.h"
#include "game/core/Services.h"
#include "game/ui/dialogs/DialogPopup.h"
#include "game/ui/offers/SpecialOfferDialog.h"

void PlayedMenuTest::WaitForMenu(Devices device) {
    ASSERT_TRUE(Until(30, [] { return Scenes::ActiveName() == "MainMenu"; }));
    Wait(2);
    if (World::Find<SpecialOfferDialog>()) Press("Dialogs/" + OpenDialog() + "/Window/Plate/Leave", device);
}

// ---- His hands
void PlayedMenuTest::Press(UiRect& control, Devices device) {
    if (device == Gamepad) {
        PointWithGamepad(control);
        Key("Pad A");
    } else {
        Tap(control.ScreenBox().Centre(), device == Mouse ? kMouseLeft : 0);
    }
    Wait(0.5);
}
void PlayedMenuTest::Key(const char* name) {
    Input::Key(name, true);
    Frame();
    Input::Key(name, false);
    Frame();
}
// As a person does: toward it, and wherever he comes again, another way.
void PlayedMenuTest::PointWithGamepad(UiRect& control) {
    std::map<std::pair<int, int>, size_t> visits;
    for (int i = 0; i < 40; ++i) {
        Vec2 from = Input::PointerPosition(), way = control.ScreenBox().Centre() - from;
        if (control.ScreenBox().Contains(from)) return;
        std::vector<std::pair<float, const char*>> keys{
            {way.x, "Pad Right"}, {-way.x, "Pad Left"}, {way.y, "Pad Up"}, {-way.y, "Pad Down"}};
        std::ranges::sort(keys, std::greater());
        Key(keys[visits[{int(from.x), int(from.y)}]++ % keys.size()].second);
    }
    ADD_FAILURE() << control.Obj().Path() << " can't be reached";
}

// ---- Ways
void PlayedMenuTest::Win(const char* scene, Devices device) {
    ASSERT_TRUE(UntilLevelRuns());
    EXPECT_EQ(Scenes::ActiveName(), scene);
    The<LevelManager>->LevelEnd(true);
    ASSERT_TRUE(Until(20, [] { return AutoPlayerInput::Exists("win_screen_claim"); }));
    Press(*AutoPlayerTargetRegistry::TryGet("win_screen_claim")->Obj().GetComponent<UiRect>(), device);
    EXPECT_TRUE(Until(20, [&] {
        std::string now = Scenes::ActiveName();
        return now != scene && now != "SceneLoader";
    }));
}
std::string PlayedMenuTest::OpenDialog() {
    SceneObject* dialogs = World::FindObject("Dialogs");
    if (!dialogs) return "";  // the menu is left already
    for (SceneObject* dialog : dialogs->Children())
        if (dialog->GetComponent<Zemko::UISystem::DialogPopup>()->ActiveView) return dialog->Name;
    return "";
}
