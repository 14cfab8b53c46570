// A description of the machine for analytics. Collecting it takes a moment, so it runs on another thread.
#pragma once
#include <cstdint>
#include <functional>
#include <string>

namespace platform {

struct DeviceData {
    std::string ManufacturerName, ApiVersion, OperatingSystem, BatteryStatus = "Unknown";
    float BatteryLevel = -1;  // 0 to 1; -1: it has none
    bool IsRooted = false, IsEmulator = false, IsHeadphonesPlugged = false;
    std::string CpuNameSource, CpuName, CpuType, CpuVendor;
    int CpuCores = 0, MinCpuFrequency = 0, MaxCpuFrequency = 0;  // MHz
    std::string GpuName, GpuVendor, GraphicsApiVersion;
    int GpuSize = 0;                             // MB
    uint64_t RamFreeSize = 0, RamTotalSize = 0;  // bytes, like the following
    int64_t MainStorageFreeSize = 0, MainStorageTotalSize = 0, ExtendedStorageFreeSize = 0,
            ExtendedStorageTotalSize = 0;
    std::string ConnectionCarrierName, EngineVersion = "1.0";
};

void RequestDeviceData(std::function<void(DeviceData)> done);

}  // namespace platform
