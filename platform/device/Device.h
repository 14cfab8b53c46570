// The machine that the game runs on, as the program asks for it.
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
    float Density = 0;  // 1: 160 dots an inch; 0: as if a phone had the window as its screen
    int ApiLevel = 33;  // of the system's interfaces, as a phone of today has it
    bool IsMuted = false;
    float Volume = 1;         // 0 to 1
    bool IsAttended = false;  // a person sits before it; else pages of outside services answer by themselves
    std::string Language = "en";
    std::string Brand = "desktop", Model = "linux";
    std::optional<platform::Reachability> Network;  // none: what the system says

    static Device& Get();  // a test may set its values
    static ScreenInsets SafeArea();
    static float ScreenDensity();
    static platform::Reachability Reachability();

    // Opens the address in the system's browser, the house's own pages in the game. Only web and mail
    // addresses; false for others.
    static bool OpenAddress(const std::string& address);
};

}  // namespace platform
