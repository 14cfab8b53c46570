// Runs the game as the options say: with or without a window, pictures and a report, in real time or faster.
//
//     Program program(options, "Title", "FirstScene");
//     return program.Run();
#pragma once
#include <functional>
#include <memory>

#include "engine/program/App.h"
#include "engine/program/Options.h"
#include "engine/program/RunReport.h"
#include "engine/storage/FileLock.h"

namespace eng {

class Display;
class SceneLoad;

class Program {
public:
    struct LinkHandedOver {};  // the game is running already and opens the link

    // Throws std::runtime_error when nothing can be drawn, or when the game runs already.
    Program(Options, const std::string& title, const std::string& firstScene);
    ~Program();
    std::function<void(std::string)> OpenLink;  // called with a link that came while the game ran
    std::function<bool()> HasReachedGoal;       // asked at the end; if false, the run has failed

    int Run();                                // the exit code
    void LevelWon() { ++_report.LevelsWon; }  // call it when its rewards and the progress are saved
    int LevelsWon() const { return _report.LevelsWon; }
    void SceneReady() { _report.SceneReady(); }  // the first playable scene is ready
    void TakePicture(std::string file);          // some frames later, when all that it needs was drawn
    void Draw(double seconds);  // draws even between pictures: the last view will be seen behind something
    // The Preferences key of the player's progress. The report tells whether two runs led to the same.
    void SetProgressKey(std::string key) { _report.ProgressKey = std::move(key); }

private:
    void OpenSaves(const std::string& title);
    void OpenDisplay(const std::string& title);
    void LookForLink();
    bool Frame(double seconds);
    void FollowWishes();
    bool Rests();
    bool IsOver() const;
    double NextStep();
    bool DrawsOnlyPictures() const;
    bool HasAllPictures() const;
    void TakePictures(double step);

    Options _options;
    RunReport _report;
    std::shared_ptr<SceneLoad> _firstScene;
    std::unique_ptr<FileLock> _savesLock;
    std::string _linkFile;  // where another start of the program leaves its link
    double _nextLook = 0;
    std::unique_ptr<Display> _display;
    double _lastFrame = 0;
    size_t _nextShot = 0;
    std::string _askedPicture;
    int _framesToPicture = 0;
    double _drawsUntil = 0;
    int _frameRate = 0;
    int _qualityLevel = 1;  // as last requested; at first what suits the machine
};

}  // namespace eng
