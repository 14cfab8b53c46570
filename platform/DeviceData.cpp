/*
 * Gathers facts about system, processor, memory and disk on another thread, then adds the graphics
 * name and hands everything to the callback on the main thread.
 */
#include "platform/DeviceData.h"

#include <sys/statvfs.h>
#include <sys/sysinfo.h>
#include <sys/utsname.h>

#include <fstream>

#include "engine/program/App.h"
#include "platform/Later.h"

namespace platform {

static DeviceData Gather() {
    DeviceData data;
    utsname system{};
    if (uname(&system) == 0) data.OperatingSystem = std::string(system.sysname) + " " + system.release;
    data.ApiVersion = system.release;
    data.CpuType = system.machine;
    data.CpuCores = int(std::thread::hardware_concurrency());
    std::ifstream processors("/proc/cpuinfo");
    // The file repeats its entries for each core, so reading ends once both name and vendor are
    // known.
    for (std::string line;
         std::getline(processors, line) && (data.CpuName.empty() || data.CpuVendor.empty());) {
        size_t colon = line.find(": ");
        if (colon == line.npos) continue;
        if (line.starts_with("model name")) data.CpuName = line.substr(colon + 2);
        if (line.starts_with("vendor_id")) data.CpuVendor = line.substr(colon + 2);
    }
    struct sysinfo memory {};
    if (sysinfo(&memory) == 0) {
        data.RamFreeSize = uint64_t(memory.freeram) * memory.mem_unit;
        data.RamTotalSize = uint64_t(memory.totalram) * memory.mem_unit;
    }
    struct statvfs disk {};
    if (statvfs("/", &disk) == 0) {
        // Blocks are counted in units of f_frsize: 1000 blocks of 4096 give 4096000 bytes.
        // f_bavail leaves out what is reserved for root.
        data.MainStorageFreeSize = int64_t(disk.f_bavail) * int64_t(disk.f_frsize);
        data.MainStorageTotalSize = int64_t(disk.f_blocks) * int64_t(disk.f_frsize);
    }
    return data;
}

void RequestDeviceData(std::function<void(DeviceData)> done) {
    // The graphics name is copied here, on the caller's thread, so the gathering thread never
    // reads App.
    auto addGraphics = [done = std::move(done), name = *eng::App::GraphicsName](DeviceData data) {
        data.GpuName = name;
        done(std::move(data));
    };
    LaterFromThread(Gather, std::move(addGraphics));
}

}  // namespace platform
