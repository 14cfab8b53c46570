/*
 * Carries out a script of page steps in one coroutine, finding controls by the end of their path
 * and touching them as a finger. Follow splits the text into lines, and Walk awaits them one after
 * another. A step that fails sets _isLost, which Walk checks before the next line; the game quits
 * when the walk ends, whether it was lost or not. Timed waits use real time, so the time scale
 * doesn't change them.
 */
#include "game/autoplayer/PageWalk.h"

#include <sstream>

#include "engine/core/text/ParseNumber.h"
#include "engine/core/text/Text.h"
#include "engine/input/Input.h"
#include "engine/program/App.h"
#include "engine/ui/Ui.h"
#include "engine/ui/controls/Control.h"
#include "engine/ui/text/Label.h"
#include "game/autoplayer/AutoPlayerController.h"
#include "game/autoplayer/LostLevelRetry.h"
#include "game/core/Services.h"
#include "game/dev/console/CommandTable.h"
#include "game/dev/console/ConsoleCommands.h"
#include "game/levels/manager/LevelManager.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/health/PlayerHealth.h"
#include "game/ui/dialogs/DialogPopupBuilder.h"
#include "game/ui/offers/OfferController.h"

DESCRIBE(PageWalk) {}

static constexpr double kPatience = 15;       // seconds until a control can be pressed
static constexpr double kLongPatience = 300;  // the same, when the automated player has to get there first
static constexpr double kRest = 0.8;          // seconds for a page to open after a press
static constexpr int kFinger = 1;             // 0 is the mouse

void PageWalk::Follow(const std::string& text) {
    std::istringstream stream(text);
    std::vector<std::string> lines;
    // Only a # in the first column marks a remark; with a space before it, the line would be run
    // as a command.
    for (std::string line; std::getline(stream, line);)
        if (!line.empty() && line[0] != '#') lines.push_back(line);
    // Walk owns its lines, because it goes on after Follow has returned.
    StartRoutine(Walk(std::move(lines)));
}

void PageWalk::OnFrame() {
    if (!_isWeak) return;
    Ref<PlayerHealth> health = The<PlayerHumanoid> ? The<PlayerHumanoid>->HealthController : nullptr;
    // Set again each frame, so healing doesn't last. A dead player is left as he is.
    if (health && health->IsAlive()) health->SetHealth(1);
}

static void StopAutoPlayer() {
    if (auto player = The<AutoPlayerController>) player->SetEnabled(false);
    // The retry has to stop as well, or it would go on tapping the end screen that the walk came
    // to see.
    if (auto retry = The<LostLevelRetry>) retry->SetEnabled(false);
}

Routine PageWalk::Walk(std::vector<std::string> lines) {
    if (CommandTable::All().empty()) ConsoleCommands::Register();
    for (const std::string& line : lines) {
        if (_isLost) break;
        std::istringstream words(line);
        std::string verb, what;
        words >> verb >> what;
        if (verb == "press") {
            std::string which;
            // Takes the rest of the line, so a text may contain spaces: "press Tile LONG HAND"
            // looks for "LONG HAND".
            std::getline(words >> std::ws, which);
            co_await Press(what, which);
        } else if (verb == "await") {
            co_await Find(what, "", kLongPatience);
            // Stopping him right after the control is found leaves it to the next step of the
            // script.
            StopAutoPlayer();
        } else if (verb == "drag") {
            Vec2 way;
            words >> way.x >> way.y;
            co_await Drag(what, way);
        } else if (verb == "show") {
            if (auto dialog = Zemko::UISystem::DialogPopupBuilder::TryBuild(what)) dialog->Show();
            co_await RealSeconds{kRest};
        } else if (verb == "offer") {
            for (const Ref<OfferController>& offer : World::FindAll<OfferController>())
                if (offer->OfferKey == what) offer->OnCallOffer();
            co_await RealSeconds{kRest};
        } else if (verb == "weaken") {
            _isWeak = true;
        } else if (verb == "end") {
            co_await Until{&LevelManager::IsOver};
            StopAutoPlayer();
        } else if (verb == "wait") {
            co_await RealSeconds{std::stod(what)};
        } else if (verb == "picture") {
            TakePicture(what);
            co_await RealSeconds{0.3};
        } else {
            RunCommand(line);
        }
    }
    App::Quit();
}

void PageWalk::RunCommand(const std::string& line) {
    try {
        CommandTable::Run(line);
    } catch (const std::exception& fault) {  // such as a service that isn't there yet
        LogError("{0}: {1}", line, fault.what());
        // Walk sees this before its next line and ends there.
        _isLost = true;
    }
}

// ---- Fingers
static std::vector<Ref<UiRect>> FindRects(const std::string& path, bool isControl) {
    std::vector<Ref<UiRect>> found;
    for (const Ref<UiRect>& rect : World::FindAll<UiRect>()) {
        auto control = rect->Obj().GetComponent<Control>();
        if (isControl && !(control && control->IsUsable())) continue;
        // The slash makes whole names match: "Store" finds Tabs/Store but not Tabs/BookStore.
        if (rect->Obj().Path().ends_with("/" + path)) found.push_back(rect);
    }
    return found;
}

static bool Shows(const Ref<UiRect>& control, const std::string& text) {
    auto labels = control->Obj().GetComponentsInChildren<Label>();
    return std::any_of(labels.begin(), labels.end(),
                       [&](auto& label) { return EqualsIgnoringCase(label->Text, text); });
}

// Picks one of the matching controls: by its number, by a text on it, or else the first.
Routine PageWalk::Find(std::string path, std::string which, double patience) {
    auto given = ParseNumber<size_t>(which);
    // "3" asks for the third match, while a text or nothing asks for the first. A 0 is raised to
    // 1, so that number - 1 below stays a valid index.
    size_t number = std::max<size_t>(given.value_or(1), 1);
    std::vector<Ref<UiRect>> found;
    // Searches anew each frame until there are enough matches. As number is at least 1 and found
    // starts empty, at least one frame passes.
    for (double end = Time::Real + patience; found.size() < number;) {
        if (Time::Real > end) {
            LogError("{0} can't be pressed; these can:", which.empty() ? path : path + " " + which);
            for (const Ref<Control>& control : World::FindAll<Control>())
                if (control->IsUsable()) LogInfo("{0}", control->Obj().Path());
            _isLost = true;
            co_return;
        }
        co_await NextFrame{};
        found = FindRects(path, true);
        // A number is taken as a position, so a control can't be chosen by a label that reads "3".
        if (!given && !which.empty()) std::erase_if(found, [&](auto& rect) { return !Shows(rect, which); });
    }
    // Set only on success. After a failure it still holds the control found before, so a caller
    // has to check _isLost first.
    _found = found[number - 1];
}

Routine PageWalk::Press(std::string path, std::string which) {
    co_await Find(path, which, kPatience);
    if (_isLost) co_return;
    // Kept for both events, so the finger goes up where it went down even if the control moves or
    // disappears.
    Vec2 place = _found->ScreenBox().Centre();
    Input::FingerDown(kFinger, place);
    co_await NextFrame{};
    Input::FingerUp(kFinger, place);
    co_await RealSeconds{kRest};
}

Routine PageWalk::Drag(std::string path, Vec2 way) {
    constexpr int kSteps = 20;
    // Looks once, without patience, so the page has to be open already. The target needn't be a
    // control.
    std::vector<Ref<UiRect>> found = FindRects(path, false);
    if (found.empty()) {
        LogError("{0} can't be seen", path);
        _isLost = true;
        co_return;
    }
    Vec2 place = found[0]->ScreenBox().Centre();
    Input::FingerDown(kFinger, place);
    // A way of 0 300 moves the finger 15 units a frame, and the last step lands exactly on place +
    // way.
    for (int i = 1; i <= kSteps; ++i) {
        co_await NextFrame{};
        Input::FingerMove(kFinger, place + way * (float(i) / kSteps));
    }
    co_await RealSeconds{0.3};  // resting here keeps the list from gliding on
    Input::FingerUp(kFinger, place + way);
    co_await RealSeconds{kRest};
}
