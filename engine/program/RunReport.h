// The figures of one run, for --report.
#pragma once
#include <chrono>
#include <map>
#include <string>
#include <vector>

namespace eng {

class RunReport {
public:
    RunReport();  // starts its clock

    void FrameDone(double wholeMs, double drawingMs, int drawCalls);
    void SceneReady();                          // only the first call counts
    bool Write(const std::string& file) const;  // false, with a log line, when that can't be done

    int LevelsWon = 0, Errors = 0, Warnings = 0;
    std::string ProgressKey;  // of the text in Preferences that counts as a part of the game's state

private:
    double SinceStart() const;

    std::chrono::steady_clock::time_point _start = std::chrono::steady_clock::now();
    double _firstFrame = 0, _sceneReady = 0;
    int _drawCalls = 0;
    // Counts frames by length in steps of 10 us, so that a long run needs no more memory than a short one.
    std::map<int, int> _frames, _simulation;
};

}  // namespace eng
