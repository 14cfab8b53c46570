/*
 * Describes the machine to the rest of the program and opens addresses on it. The values are kept
 * once per run behind Get, and a value set there goes before what the script or the system says.
 * Unattended runs avoid the real network state and the real browser, so that they go alike
 * everywhere.
 */
#include "platform/device/Device.h"

#include <ifaddrs.h>
#include <net/if.h>
#include <spawn.h>
#include <sys/socket.h>

#include <cstdlib>

#include "engine/core/PerRun.h"
#include "engine/core/log/Log.h"
#include "engine/ui/Ui.h"
#include "platform/ServiceRecord.h"
#include "platform/ServiceScript.h"
#include "platform/web/WebPage.h"

// POSIX leaves it to the program to declare this; it hands our environment on to the browser.
extern char** environ;

namespace platform {

static Device ThisMachine() {
    Device device;
    const char* language = std::getenv("LANG");
    // "de_DE.UTF-8" gives "de". The neutral locales "C" and "C.UTF-8" name no language, so the
    // default stays.
    if (language && language[0] && language[0] != 'C') device.Language = std::string(language).substr(0, 2);
    return device;
}

struct CurrentDevice {
    Device Values = ThisMachine();
};
static eng::PerRun<CurrentDevice> gDevice;

Device& Device::Get() {
    return gDevice->Values;
}

ScreenInsets Device::SafeArea() {
    eng::Vec2 screen = eng::Ui::Screen;
    eng::Box safe = eng::Ui::SafeArea;  // y grows upwards
    // Turns the corners of the safe box into distances from the edges. On a screen of 1080 by 2400
    // with a safe box from (0, 60) to (1080, 2300), the top is 100, the bottom 60 and both sides
    // 0.
    return {int(screen.y - safe.Max.y), int(screen.x - safe.Max.x), int(safe.Min.y), int(safe.Min.x)};
}

float Device::ScreenDensity() {
    constexpr float kPhonesShortSide = 411;  // in dots, at 160 dots per inch
    eng::Vec2 screen = eng::Ui::Screen;
    // A window with a short side of 822 gives 2; one of 200 would give about 0.49 and is raised to
    // 0.5.
    return Get().Density > 0 ? Get().Density
                             : std::max(std::min(screen.x, screen.y) / kPhonesShortSide, 0.5f);
}

// Whether any network interface except the loopback is up and has an address.
static bool HasNetwork() {
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return false;
    bool found = false;
    for (ifaddrs* one = all; one; one = one->ifa_next) {
        bool isUp = (one->ifa_flags & IFF_UP) && !(one->ifa_flags & IFF_LOOPBACK);
        // An interface can be listed without an address, so the pointer is checked before the
        // family is read.
        int family = one->ifa_addr ? one->ifa_addr->sa_family : AF_UNSPEC;
        found |= isUp && (family == AF_INET || family == AF_INET6);
    }
    freeifaddrs(all);
    return found;
}

Reachability Device::Reachability() {
    using enum platform::Reachability;
    // The order decides: a value set on the device, then the script, then the fixed answer for
    // unattended runs, and only then the system's interfaces.
    if (Get().Network) return *Get().Network;
    std::string scripted = ServiceScript::Answer("network", "");
    if (scripted == "none") return NotReachable;
    if (scripted == "carrier") return ReachableViaCarrierDataNetwork;
    bool isSure = scripted == "local" || !Get().IsAttended;  // unattended runs are alike on every machine
    return isSure || HasNetwork() ? ReachableViaLocalAreaNetwork : NotReachable;
}

bool Device::OpenAddress(const std::string& address) {
    bool isWeb = address.starts_with("https://") || address.starts_with("http://");
    if (!isWeb && !address.starts_with("mailto:")) {
        eng::LogError("this address is not opened: {0}", address);
        return false;
    }
    ServiceRecord::Note("browser", "open", {address});
    if (WebPage::IsOwn(address)) {
        // Unattended, the page stays closed, yet the call counts as a success and is already in
        // the record.
        if (Get().IsAttended) WebPage::Open(address, {});
        return true;
    }
    bool hasDisplay = std::getenv("DISPLAY") || std::getenv("WAYLAND_DISPLAY");
    if (!Get().IsAttended || !hasDisplay) return true;  // nobody would see it
    // The address is a separate argument, so no shell interprets it.
    char program[] = "xdg-open";
    // The argument list wants writable characters, which the const address cannot give.
    std::string copy = address;
    char* arguments[] = {program, copy.data(), nullptr};
    pid_t child = 0;
    // posix_spawnp returns 0 on success and an error number otherwise. Success means that the
    // program was started, not that a page appeared.
    if (posix_spawnp(&child, program, nullptr, nullptr, arguments, environ) == 0) return true;
    eng::LogError("the system has no way to open {0}", address);
    return false;
}

}  // namespace platform
