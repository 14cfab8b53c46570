/*
 * Collects facts about the hardware and the system for RequestDeviceData. Gather reads them from
 * system files and calls and is handed to LaterFromThread; its result then goes to a second
 * function, which adds the graphics names from App and calls the receiver. A source that cannot be
 * read does not stop the others.
 */
#include "platform/device/DeviceData.h"

#include <sys/statvfs.h>
#include <sys/sysinfo.h>
#include <sys/utsname.h>

#include <fstream>

#include "engine/program/App.h"
#include "platform/Later.h"

namespace platform {

// The first line of a system file about the device; empty when there is none.
static std::string LineOf(const char* file) {
    std::string line;
    std::getline(std::ifstream(file), line);
    return line;
}
static int MegahertzOf(const char* file) {
    // The kernel gives these frequencies in kilohertz: "3600000" becomes 3600. A missing file
    // gives an empty line and so 0.
    return std::atoi(LineOf(file).c_str()) / 1000;
}
static void ReadBattery(DeviceData& to) {
    std::string level = LineOf("/sys/class/power_supply/BAT0/capacity");
    // Without a battery of this name, as on most desktops, the fields keep their defaults.
    if (level.empty()) return;
    // The file holds a percentage, so "87" becomes 0.87.
    to.BatteryLevel = float(std::atoi(level.c_str())) / 100;
    to.BatteryStatus = LineOf("/sys/class/power_supply/BAT0/status");
    if (to.BatteryStatus == "Not charging") to.BatteryStatus = "NotCharging";
}

static DeviceData Gather() {
    DeviceData data;
    utsname system{};
    if (uname(&system) == 0) data.OperatingSystem = std::string(system.sysname) + " " + system.release;
    // The structure starts zeroed, so these texts are empty if uname fails.
    data.ApiVersion = system.release;
    data.CpuType = system.machine;
    // The standard library returns 0 here when it cannot tell the number.
    data.CpuCores = int(std::thread::hardware_concurrency());
    std::ifstream processors("/proc/cpuinfo");
    // The file repeats its entries for each processor, so reading stops as soon as both name and
    // vendor are known.
    for (std::string line;
         std::getline(processors, line) && (data.CpuName.empty() || data.CpuVendor.empty());) {
        size_t colon = line.find(": ");
        if (colon == line.npos) continue;
        // Skips the colon and the space after it, so only the value is kept.
        if (line.starts_with("model name")) data.CpuName = line.substr(colon + 2);
        if (line.starts_with("vendor_id")) data.CpuVendor = line.substr(colon + 2);
    }
    data.MinCpuFrequency = MegahertzOf("/sys/devices/system/cpu/cpu0/cpufreq/cpuinfo_min_freq");
    data.MaxCpuFrequency = MegahertzOf("/sys/devices/system/cpu/cpu0/cpufreq/cpuinfo_max_freq");
    ReadBattery(data);
    struct sysinfo memory {};
    if (sysinfo(&memory) == 0) {
        // The counts are in units of mem_unit bytes; widening before the multiplication keeps
        // large sizes from overflowing where long is short.
        data.RamFreeSize = uint64_t(memory.freeram) * memory.mem_unit;
        data.RamTotalSize = uint64_t(memory.totalram) * memory.mem_unit;
    }
    struct statvfs disk {};
    if (statvfs("/", &disk) == 0) {
        // f_bavail counts the blocks open to ordinary users, without those reserved for root, and
        // f_frsize is the size of these blocks.
        data.MainStorageFreeSize = int64_t(disk.f_bavail) * int64_t(disk.f_frsize);
        data.MainStorageTotalSize = int64_t(disk.f_blocks) * int64_t(disk.f_frsize);
    }
    return data;
}

void RequestDeviceData(std::function<void(DeviceData)> done) {
    // The graphics names are read here and not in Gather, which keeps them out of the work given
    // to the thread.
    auto addGraphics = [done = std::move(done)](DeviceData data) {
        data.GpuName = *eng::App::GraphicsName;
        data.GpuVendor = *eng::App::GraphicsVendor;
        data.GraphicsApiVersion = *eng::App::GraphicsApi;
        done(std::move(data));
    };
    LaterFromThread(Gather, std::move(addGraphics));
}

}  // namespace platform
