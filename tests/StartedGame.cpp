#include "tests/StartedGame.h"

#include <thread>

#include "engine/content/text/FileReading.h"
#include "engine/storage/Preferences.h"
#include "sdk/Modules.h"

static std::vector<std::string> gSteps, gFaults;

static void Note(LogLevel level, const std::string& line) {
    size_t name = line.find("</color> "), end = line.rfind(" START");
    if (level != LogLevel::Info) gFaults.push_back(line);
    else if (end != std::string::npos) gSteps.push_back(line.substr(name + 9, end - name - 9));
}

std::vector<std::string> StartedGameTest::Steps() {
    return gSteps;
}
std::vector<std::string> StartedGameTest::Faults() {
    return gFaults;
}

std::string StartedGameTest::Start() {
    Preferences::Settle();
    BeginRun();
    Preferences::Open(TestFolder() + "/player");
    gSteps.clear();
    gFaults.clear();
    gLogSink = Note;
    Content::SetFile("scenes/Nowhere.scene", "+ Nothing");
    for (const char* scene : {"1 Tutorial", "MainMenu"})
        Content::SetFile(Format("scenes/{0}.scene", scene),
                         "+ Dialogs\n  UiRect\n  Canvas\n  PopupContainer");
    VelloranSDK::ConfigureModules();
    Scenes::LoadNow("Boot");
    return UntilGame();
}

std::string StartedGameTest::StartServices() {
    World::Destroy(The<AppContext>->Obj());
    Scenes::LoadNow("Nowhere");
    Preferences::Open(TestFolder() + "/player");
    Place(*Content::ReadFile("scenes/AppLoad.scene"));
    return UntilGame();
}

std::string StartedGameTest::UntilGame() {
    auto isThere = [] { return Scenes::ActiveName() == "1 Tutorial" || Scenes::ActiveName() == "MainMenu"; };
    bool isRepeatable = FileReading::IsWaiting();  // otherwise files load while frames run
    for (int i = 0; i < (isRepeatable ? 300 : 5000) && !isThere(); ++i) {
        Frame(1 / 60.f);
        if (!isRepeatable) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return Scenes::ActiveName();
}
