/*
 * Carries out what a player does in the menu and between levels, by letting frames run until the
 * game has answered. Presses go through the same hands for touch, mouse and gamepad, while keys
 * are fed to the input directly. Win expects a running level and leaves it for the next scene,
 * after which WaitForMenu can be called if that is the menu.
 */
#include "tests/ui/PlayedMenu.h"

#include "game/autoplayer/AutoPlayerInput.h"
#include "game/autoplayer/AutoPlayerTarget.h"
#include "game/core/Services.h"
#include "game/ui/dialogs/DialogPopup.h"
#include "game/ui/offers/dialogs/SpecialOfferDialog.h"

void PlayedMenuTest::WaitForMenu(Devices device) {
    ASSERT_TRUE(Until(30, [] { return Scenes::ActiveName() == "MainMenu"; }));
    Wait(2);
    if (World::Find<SpecialOfferDialog>()) Press("Dialogs/" + OpenDialog() + "/Window/Plate/Leave", device);
}

// ---- The player's hands
void PlayedMenuTest::Press(UiRect& control, Devices device) {
    Hands hands{device};
    // A press takes several frames, so the hands act after each one until they are done.
    for (hands.Press(control.Obj()); hands.IsBusy(); hands.Act()) Frame();
    Wait(0.5);
}
void PlayedMenuTest::Key(const char* name) {
    Input::Key(name, true);
    // The key is held for one whole frame, so that the game can see it go down before it comes up.
    Frame();
    Input::Key(name, false);
    Frame();
}

// ---- Ways
void PlayedMenuTest::Win(const char* scene, Devices device) {
    ASSERT_TRUE(UntilLevelRuns());
    EXPECT_EQ(Scenes::ActiveName(), scene);
    // The level is declared won without being played; only the claim of the reward is pressed for
    // real.
    The<LevelManager>->LevelEnd(true);
    ASSERT_TRUE(Until(20, [] { return AutoPlayerInput::Exists("win_screen_claim"); }));
    Press(*AutoPlayerTargetRegistry::TryGet("win_screen_claim")->Obj().GetComponent<UiRect>(), device);
    EXPECT_TRUE(Until(20, [&] {
        std::string now = Scenes::ActiveName();
        // The loading scene doesn't count as an arrival.
        return now != scene && now != "SceneLoader";
    }));
}
std::string PlayedMenuTest::OpenDialog() {
    SceneObject* dialogs = World::FindObject("Dialogs");
    if (!dialogs) return "";  // the menu is left already
    // Closed dialogs may remain as children, so the first one with an active view is taken.
    for (SceneObject* dialog : dialogs->Children())
        if (dialog->GetComponent<Zemko::UISystem::DialogPopup>()->ActiveView) return dialog->Name;
    return "";
}
