// The program as the game sees it: its version, the machine it runs on, and how it should be shown.
#pragma once
#include <string>

#include "engine/core/PerRun.h"

namespace eng {

namespace detail {
struct AppWishes {
    int Quality = 1, FrameRate = 0;
    bool IsStarting = false, IsEnding = false;
};
}  // namespace detail

struct App {
    static inline PerRun<std::string> Name;          // as players know it; the program sets these four
    static inline PerRun<std::string> Version;       // "1.0.12"
    static inline PerRun<std::string> Identifier;    // of the program in stores, "com.example.game"
    static inline PerRun<std::string> GraphicsName;  // of the graphics processor; empty when nothing is drawn
    static inline PerRun<std::string> GraphicsVendor, GraphicsApi;
    static int MemoryMB();

    // ---- Requests by the game; the program follows them from the next frame on
    static constexpr int QualityLevels = 2;  // 0: low, 1: high
    static int QualityLevel() { return _wishes->Quality; }
    static void SetQualityLevel(int level) { _wishes->Quality = level; }
    static int TargetFrameRate() { return _wishes->FrameRate; }  // 0: the screen's rate
    static void SetTargetFrameRate(int most) { _wishes->FrameRate = most; }
    // While the game is starting up, frames don't wait for their time or for the screen.
    static bool IsStarting() { return _wishes->IsStarting; }
    static void SetStarting(bool value) { _wishes->IsStarting = value; }
    static void Quit() { _wishes->IsEnding = true; }  // as if the player closed the window
    static bool IsEnding() { return _wishes->IsEnding; }

private:
    static inline PerRun<detail::AppWishes> _wishes;
};

}  // namespace eng
