// The machine that the game runs on, as the program sees it.
#pragma once
#include <optional>
#include <string>

namespace platform {

enum class Reachability { NotReachable, ReachableViaCarrierDataNetwork, ReachableViaLocalAreaNetwork };

struct ScreenInsets {  // pixels that a notch or a bar of the system covers
    int Top = 0, Right = 0, Bottom = 0, Left = 0;
};

struct Device {
    ScreenInsets SystemBars;
    float Density = 0;  // 1: 160 dots per inch; 0: as if the window were a phone's screen
    int ApiLevel = 33;  // the system's API level, as on a current phone
    bool IsMuted = false;
    float Volume = 1;         // 0 to 1
    bool IsAttended = false;  // a person is playing; else pages of outside services answer by themselves
    std::string Language = "en";
    std::string Brand = "desktop", Model = "linux";
    std::optional<platform::Reachability> Network;  // empty: as the system reports it

    static Device& Get();  // a test may set its values
    static ScreenInsets SafeArea();
    static float ScreenDensity();
    static platform::Reachability Reachability();

    // Opens the address in the system's browser, or the game's own pages inside the game. Accepts only web
    // and mail addresses; returns false for others.
    static bool OpenAddress(const std::string& address);
};

}  // namespace platform
