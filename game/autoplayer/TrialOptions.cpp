/*
 * Turns the command line's options into a running trial. OwnOptions ties them to fields, Prepare
 * derives the program's settings, and PrepareServices sets up the outside services. Begin then
 * adds the components that the options call for and hands the program HasSucceeded as its final
 * verdict. Prepare has to run before PrepareServices, which reads the _isForgotten it sets.
 */
#include "game/autoplayer/TrialOptions.h"

#include <fstream>
#include <iterator>

#include "engine/storage/Preferences.h"
#include "game/autoplayer/AutoPlayerController.h"
#include "game/autoplayer/LostLevelRetry.h"
#include "game/autoplayer/PageWalk.h"
#include "game/core/events/GameEvents.h"
#include "game/dev/TrialStart.h"
#include "game/dev/watch/FightViews.h"
#include "game/dev/watch/PlayWatch.h"
#include "game/levels/manager/LevelManager.h"
#include "platform/ServiceRecord.h"
#include "platform/ServiceScript.h"
#include "platform/device/Device.h"
#include "sdk/privacy/PrivacyPolicy.h"

using VelloranSDK::Module::PrivacyPolicy::PrivacyPolicyService;

std::vector<Option> TrialOptions::OwnOptions() {
    return {
        {"--level NAME",
         "play that level, with gear that suits it: \"10 Toll Gate\" or 10; saved only with --saves",
         Into(_level)},
        {"--show TEMPLATE", "show that page or dialog: ui/dialogs/options; saved only with --saves",
         Into(_show)},
        {"--auto N", "the automated player plays until N levels are won", Into(_wins, 1, 1000000)},
        {"--cheats", "... and he can't lose; the run ends at the first fault that a player would see",
         Into(_cheats)},
        {"--views FILE", "write how well the fights are seen, four times a second; tools/fights reads it",
         Into(_views)},
        {"--walk FILE", "press and picture what the file says: game/autoplayer/PageWalk.h", Into(_walk)},
        {"--record FILE", "write every call to an outside service, a line each", Into(_record)},
        {"--services FILE", "how outside services answer, a line each: \"ads.show fail\"", Into(_services)},
    };
}

void TrialOptions::Prepare(Options& options) {
    // These scenes need a player, so the services start first.
    if (options.Scene == "Workshop" || options.Scene == "Moments") _level = std::exchange(options.Scene, "");
    // Has to follow the line above: Workshop and Moments count as trials because their names have
    // just moved from Scene to _level.
    options.IsTrial = !_level.empty() || !_show.empty();
    _isForgotten = options.IsTrial && options.Saves.empty();
    options.PlaysItself = _wins > 0;
    options.TakesPictures = !_walk.empty();
    constexpr double kLongestLevel = 900;  // seconds that the automated player gets for one win
    // Applies only if no time was set: three wins get 3 * 900 = 2700 seconds. With no wins asked
    // for, the product is 0 and nothing changes.
    if (options.Seconds == 0) options.Seconds = _wins * kLongestLevel;
    // Someone is taken to be present only with a visible window, at normal speed and with the game
    // not playing itself.
    platform::Device::Get().IsAttended =
        !options.NoWindow && !options.Offscreen && !options.Fast && !options.PlaysItself;
}

static std::string ReadText(const std::string& path) {
    std::ifstream file(path);
    // Without this check a missing file would read as an empty text.
    if (!file) throw std::runtime_error(path + ": cannot be read");
    return {std::istreambuf_iterator<char>(file), {}};
}

void TrialOptions::PrepareServices() {
    if (_isForgotten) Preferences::SetInt(PrivacyPolicyService::GdprKey, 1);  // else it asks every time
    // Stops the run before it is played, since HasSucceeded would need the record at the end.
    if (!_record.empty() && !platform::ServiceRecord::WriteTo(_record))
        throw std::runtime_error(_record + ": cannot be written");
    if (!_services.empty()) platform::ServiceScript::Load(ReadText(_services));
}

// Counts what the run's report needs, opens what the options name, and starts the automated player.
void TrialOptions::Begin(Program& program) {
    // The lambda refers to this object and the program, so both have to live until the program has
    // asked.
    program.HasReachedGoal = [this, &program] { return HasSucceeded(program); };
    SceneObject& watcher = World::Create("Watcher");
    // The listeners and components below hang on this object, so it has to survive a change of
    // scene.
    watcher.Persistent = true;
    program.SetProgressKey("user_data");
    GameEvents::StartLevel.Add(&watcher, [&program] { program.SceneReady(); });
    LevelManager::ApplyCompleteLevelEvent.Add(&watcher, [this, &program](int) {
        // The win is counted before the comparison, so with --auto 3 the third win quits.
        program.LevelWon();
        if (program.LevelsWon() == _wins) App::Quit();
    });
    if (!_level.empty() || !_show.empty()) {
        TrialStart::Check(_level, _show);
        Ref<TrialStart> trial = watcher.AddComponent<TrialStart>();
        trial->Level = _level;
        trial->Show = _show;
    }
    if (!_views.empty()) watcher.AddComponent<FightViews>()->WriteTo(_views);
    if (!_walk.empty()) {
        Ref<PageWalk> walk = watcher.AddComponent<PageWalk>();
        // Has to be set before Follow starts the walk, because calling an empty std::function
        // throws.
        walk->TakePicture = [&program](const std::string& file) { program.TakePicture(file); };
        walk->Follow(ReadText(_walk));
        constexpr double kLastView = 2.5;  // seconds of the level to draw before its end page covers it
        // A lost level gets its last view drawn too.
        for (auto* end : {&GameEvents::WinLevel, &GameEvents::FailLevel})
            end->Add(&watcher, [&program] { program.Draw(kLastView); });
    }
    // The walk, the views and the trial start work without the automated player.
    if (_wins == 0) return;
    *AutoPlayerController::Cheats = _cheats;
    // Cheats has to be set by now, because the controller picks its configuration when it is
    // enabled.
    watcher.AddComponent<AutoPlayerController>();
    watcher.AddComponent<LostLevelRetry>();
    if (_cheats) watcher.AddComponent<PlayWatch>();
}

// The automated player has won enough levels, the wins are saved, and the record holds every call.
bool TrialOptions::HasSucceeded(const Program& program) const {
    // A walk counts as won whatever the number of wins, as its goal is the pages.
    bool isWon = program.LevelsWon() >= _wins || !_walk.empty();
    if (!isWon) LogError("{0} of {1} levels were won", program.LevelsWon(), _wins);
    // A save fault matters only when wins were asked for.
    bool isSaved = _wins == 0 || Preferences::Fault().empty();
    if (!isSaved) LogError("what was won is not on the disk: {0}", Preferences::Fault());
    bool isRecorded = platform::ServiceRecord::IsWhole();
    if (!isRecorded) LogError("{0}: the record is not whole", _record);
    // The checks are evaluated separately above, so each failure is logged and not just the first.
    return isWon && isSaved && isRecorded;
}
