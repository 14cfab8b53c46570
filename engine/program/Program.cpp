#include "engine/program/Program.h"

#include <SDL2/SDL_error.h>
#include <SDL2/SDL_filesystem.h>
#include <SDL2/SDL_stdinc.h>

#include <atomic>
#include <chrono>
#include <csignal>
#include <ctime>
#include <filesystem>
#include <fstream>
#include <future>
#include <thread>

#include "engine/audio/Audio.h"
#include "engine/content/Content.h"
#include "engine/content/Scenes.h"
#include "engine/content/text/ContentCheck.h"
#include "engine/content/text/FileReading.h"
#include "engine/core/World.h"
#include "engine/core/log/Log.h"
#include "engine/core/threads/Worker.h"
#include "engine/core/time/Clock.h"
#include "engine/math/Random.h"
#include "engine/navigation/Navigation.h"
#include "engine/render/Display.h"
#include "engine/storage/Preferences.h"
#include "engine/ui/Ui.h"

namespace eng {
namespace {

constexpr double kStep = 1 / 60.0, kLongestStep = 0.1;

std::atomic<bool> gPlays = false;
std::atomic<std::time_t> gAskedToEnd = 0;
RunReport* gReport = nullptr;

// Each frame checks gAskedToEnd, but a program that hangs never does. So before the first frame, when there
// is nothing to save, the signal ends the program at once; later a second signal does.
void AskToEnd(int signal) {
    constexpr std::time_t kSeconds = 2;  // a held key sends many signals at once
    std::time_t now = std::time(nullptr), never = 0;
    if (gPlays && (gAskedToEnd.compare_exchange_strong(never, now) || now < gAskedToEnd + kSeconds)) return;
    std::signal(signal, SIG_DFL);
    std::raise(signal);
}

// The game's console turns these marks into colours; a terminal would print them.
std::string WithoutColours(std::string line) {
    for (const char* mark : {"<color=", "</color"})
        for (size_t begin, end;
             (begin = line.find(mark)) != line.npos && (end = line.find('>', begin)) != line.npos;)
            line.erase(begin, end + 1 - begin);
    return line;
}

void NoteLine(LogLevel level, const std::string& line) {
    if (level == LogLevel::Warning) ++gReport->Warnings;
    if (level == LogLevel::Error) ++gReport->Errors;
    static const char* const names[] = {"", "warning: ", "error: "};
    double now = std::atomic_ref(detail::gClocks.Real);  // other threads log too
    std::fprintf(stderr, "%8.2f  %s%s\n", now, names[int(level)], WithoutColours(line).c_str());
}

double SecondsNow() {
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

// The system may end a program that is in the background at any time.
void WaitForSaves(bool isPaused) {
    if (isPaused) Preferences::Settle();
}

// The folder of the player's files. Empty when there is none; `fault` then says why.
std::filesystem::path FindSaves(const std::string& folder, const std::string& title, std::string& fault) {
    std::filesystem::path place = folder;
    if (folder.empty()) {
        char* usual = SDL_GetPrefPath(nullptr, title.c_str());
        if (usual) place = usual;
        SDL_free(usual);
    }
    std::error_code error;
    if (!place.empty()) std::filesystem::create_directories(place, error);
    if (!place.empty() && !error) return place;
    fault = place.empty() ? SDL_GetError() : error.message();
    LogError("nothing will be saved: {0}", fault);
    return {};
}

// The content lies beside the program or beside its folder, wherever the program is started from.
std::string FindContent() {
    std::error_code error;
    std::filesystem::path folder = std::filesystem::read_symlink("/proc/self/exe", error).parent_path();
    for (const std::filesystem::path& place : {folder / "content", folder.parent_path() / "content"})
        if (std::filesystem::is_directory(place, error)) return place;
    return "content";
}

Display::Options DisplayOptions(const Options& options, const std::string& title) {
    Display::Options display{.Width = options.Width, .Height = options.Height, .Title = title};
    if (options.DrawsNothing()) display.Kind = Display::Kinds::None;
    else if (options.Offscreen) display.Kind = Display::Kinds::Offscreen;
    display.IsPlayed = !options.Fast && !options.PlaysItself;
    if (options.Quality == "low") display.Quality = Quality::Low();
    if (options.Quality == "high") display.Quality = Quality();
    return display;
}

// Imitates a phone's camera: a hole at the left, and an unusable strip of that width at both sides.
void CutNotch(float width) {
    float middle = Ui::Screen.y / 2;
    Ui::SafeArea = {{width, 0}, {Ui::Screen.x - width, Ui::Screen.y}};
    Ui::Cutouts = {{{width * 0.3f, middle - width * 0.6f}, {width * 0.75f, middle + width * 0.6f}}};
}

}  // namespace

Program::Program(Options options, const std::string& title, const std::string& firstScene)
    : _options(std::move(options)) {
    gReport = &_report;
    gLogSink = NoteLine;
    for (int signal : {SIGINT, SIGTERM, SIGHUP}) std::signal(signal, AskToEnd);
    std::signal(SIGPIPE, [](int) {});  // the log's reader or a server may go before the game ends

    Content::SetFolder(FindContent());
    bool isRepeatable = _options.Fast || _options.Offscreen;
    Clock::FollowFrames(_options.Fast);
    FileReading::WaitForFiles(isRepeatable);
    uint64_t seed = _options.Seed ? _options.Seed : isRepeatable ? 1 : uint64_t(std::time(nullptr));
    Random::Seed(seed);
    OpenSaves(title);
    Navigation::AllowBuildingBeside(!isRepeatable);
    if (_options.Scene.empty()) _options.Scene = firstScene;
    // The first scene and the sound device load while the window opens.
    if (!_options.Check) _firstScene = Scenes::LoadAsync(_options.Scene);
    std::future<std::unique_ptr<AudioDevice>> sound;
    if (!_options.DrawsNothing() && !_options.Offscreen && !_options.Fast)
        sound = std::async(std::launch::async, AudioDevice::Open);
    OpenDisplay(title);
    if (sound.valid()) Audio::Open(sound.get());
}

void Program::OpenDisplay(const std::string& title) {
    _display = std::make_unique<Display>(DisplayOptions(_options, title));
    if (_options.Notch > 0) CutNotch(float(_options.Notch));
    auto [name, vendor, api] = _display->Graphics();
    App::GraphicsName = name;
    App::GraphicsVendor = vendor;
    App::GraphicsApi = api;
    _qualityLevel = _display->IsSimple() ? 0 : 1;
    App::SetQualityLevel(_qualityLevel);
}

// Trials and checks leave the player's progress alone.
void Program::OpenSaves(const std::string& title) {
    std::string fault;
    std::filesystem::path saves = FindSaves(_options.Saves, title, fault);
    if (saves.empty()) return Preferences::Store().OpenNothing(fault);
    Navigation::SetCacheFolder(saves / "cache");
    if (_options.Check || (_options.IsTrial && _options.Saves.empty())) return;
    _linkFile = saves / "player.link";
    // A game that was just killed takes a moment to free the lock. A link is for a running game: don't wait.
    std::chrono::milliseconds patience(_options.Link.empty() ? 3000 : 0);
    try {
        _savesLock = std::make_unique<FileLock>(saves / "player.lock", patience);
    } catch (const std::runtime_error&) {
        if (_options.Link.empty() || !(std::ofstream(_linkFile) << _options.Link << std::flush)) throw;
        throw LinkHandedOver();
    }
    std::remove(_linkFile.c_str());  // an old link that no game opened
    Preferences::Open(saves / "player");
    World::Paused().Add(&WaitForSaves);
}

Program::~Program() {
    World::Clear();
    Scenes::StopLoading();
    Preferences::Settle();
    Audio::Close();
    Worker::End();
    gLogSink = [](LogLevel, const std::string&) {};
    gReport = nullptr;
}

// How much time the next frame covers. When nobody watches, all frames have the same length.
double Program::NextStep() {
    if (_options.Fast || _options.Offscreen) return kStep;
    if (_options.NoWindow && !App::IsStarting()) {  // nothing else limits the loop's speed
        double rest = _lastFrame + kStep - SecondsNow();
        if (rest > 0) std::this_thread::sleep_for(std::chrono::duration<double>(rest));
    }
    double now = SecondsNow(), step = _lastFrame == 0 ? kStep : now - _lastFrame;
    _lastFrame = now;
    return std::min(step, kLongestStep);
}

// True when nobody watches the game or measures it.
bool Program::DrawsOnlyPictures() const {
    bool takesPictures = !_options.Shots.empty() || _options.TakesPictures;
    return _options.Offscreen && _options.Report.empty() && takesPictures;
}

void Program::Draw(double seconds) {
    _drawsUntil = Time::Real + seconds;
}
void Program::TakePicture(std::string file) {
    constexpr int kBefore = 8;  // frames
    _askedPicture = std::move(file);
    _framesToPicture = kBefore;
}

// If only pictures are wanted, only the frames that they need are drawn. These include some frames before
// each picture, because shadows and the small pictures in the interface come from earlier frames.
void Program::TakePictures(double step) {
    constexpr double kBefore = 0.12;  // seconds
    if (DrawsOnlyPictures()) {
        bool isNear =
            _nextShot < _options.Shots.size() && Time::Now + kBefore >= _options.Shots[_nextShot].Seconds;
        _display->SetDrawing(isNear || Time::Real < _drawsUntil || _framesToPicture > 0);
    }
    if (_framesToPicture > 0 && --_framesToPicture == 0) _display->SaveNextPicture(_askedPicture);
    if (_options.DrawsNothing() || _nextShot == _options.Shots.size()) return;
    if (Time::Now + step < _options.Shots[_nextShot].Seconds) return;
    _display->SaveNextPicture(_options.Shots[_nextShot++].File);
}

bool Program::HasAllPictures() const {
    for (size_t i = _nextShot; i < _options.Shots.size(); ++i)
        LogError("{0}: this picture was never taken", _options.Shots[i].File);
    return _nextShot == _options.Shots.size() && !_display->HasLostPictures();
}

bool Program::IsOver() const {
    return gAskedToEnd || App::IsEnding() || (_options.Seconds > 0 && Time::Now >= _options.Seconds);
}

// The options override what the game asks for.
void Program::FollowWishes() {
    bool isWatched = !_options.Fast && !_options.Offscreen && !_options.NoWindow;
    int frameRate = App::IsStarting() ? Display::kUnheld : isWatched ? App::TargetFrameRate() : 0;
    if (frameRate != _frameRate) _display->SetFrameRate(_frameRate = frameRate);
    if (App::QualityLevel() == _qualityLevel || !_options.Quality.empty() || DrawsOnlyPictures()) return;
    _qualityLevel = App::QualityLevel();
    _display->SetQuality(_qualityLevel == 0 ? Quality::Low() : Quality());
}

// In the background the game stands still and is silent.
bool Program::Rests() {
    bool rests = _display->IsInBackground();
    Audio::SetPaused(rests);
    if (!rests) return false;
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    _lastFrame = 0;
    return true;
}

void Program::LookForLink() {
    constexpr double kSeconds = 1;
    if (!_savesLock || !OpenLink || Time::Real < _nextLook) return;
    _nextLook = Time::Real + kSeconds;
    std::string link;
    if (!std::getline(std::ifstream(_linkFile), link)) return;
    std::remove(_linkFile.c_str());
    OpenLink(link);
}

// False when the player closed the window.
bool Program::Frame(double step) {
    FollowWishes();
    if (!_display->BeginFrame(float(step))) return false;
    if (Rests()) return true;
    LookForLink();
    TakePictures(step);
    double start = SecondsNow();
    World::Step(float(step));
    Preferences::EndFrame();
    _report.FrameDone((SecondsNow() - start) * 1000, _display->LastDrawingMs(), _display->LastDrawCalls());
    return true;
}

int Program::Run() {
    if (_options.Check) return CheckContent() ? 0 : 1;
    bool good = Scenes::Finish(_firstScene);
    if (_firstScene->Failed()) return 1;  // there is no such scene; one with faults is still played
    bool isOpen = true;
    gPlays = true;
    while (isOpen && !IsOver()) isOpen = Frame(NextStep());
    if (isOpen) World::SetPaused(true);  // the last moment to save; a closed window did this already
    if (HasReachedGoal && !HasReachedGoal()) good = false;
    if (!_options.Report.empty()) good = _report.Write(_options.Report) && good;
    return HasAllPictures() && good ? 0 : 1;
}

}  // namespace eng
