/*
 * Collects durations for modules and their parts and hands the summary out when the start is
 * complete. InitStarted has to come first, because it sets the zero from which CurrentTime counts.
 * A subscribed service is timed by its own events: its start event stores the time, and its end
 * event turns that into a record of its module. InitCompleted fills in the total and raises
 * OnInitDataReady.
 */
#include "sdk/core/startup/InitObserver.h"

#include <algorithm>

#include "engine/core/time/Clock.h"
#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Core {

// Records of 2 s (waited for a person), 0.5 s (not) and 1 s (waited) give 3.
float ModuleInfo::UserDependentTime() const {
    float sum = 0;
    for (const TimeRecord& record : Records)
        if (record.IsUserDependent) sum += record.Time;
    return sum;
}

float InitObserver::CurrentTime() const {
    // Subtracted as doubles and only then narrowed, so small differences survive when the clock's
    // value is large.
    return float(Clock::SinceStart() - _zero);
}

float InitObserver::InitStarted() {
    Velloran::Logger().LogInfo("Start VelloranSDK initialization");
    _zero = Clock::SinceStart();
    // The clock's own reading, unlike the other times here, which count from _zero.
    _summary.TimeSinceStartup = float(_zero);
    return _summary.TimeSinceStartup;
}

float InitObserver::InitCompleted() {
    _summary.InitTime = CurrentTime();
    Velloran::Logger().LogInfo("VelloranSDK initialization time {0}", _summary.InitTime);
    // Times reported after this still go into the summary, but do not raise the event again.
    OnInitDataReady.Raise(_summary);
    return _summary.InitTime;
}

// Finds the module's entry or appends one, so entries stand in the order of first use. The
// reference points into a vector: do not keep it across a call that may add another module.
ModuleInfo& InitObserver::Info(ModuleType module) {
    for (auto& [type, info] : _summary.ModuleInfos)
        if (type == module) return info;
    return _summary.ModuleInfos
        .emplace_back(module, ModuleInfo{.Name = NameOf(module) + std::string("Module")})
        .second;
}

float InitObserver::SetModuleInitTime(ModuleType module, float startTime) {
    ModuleInfo& info = Info(module);
    // The start must be an earlier result of CurrentTime(): started at 2 and now at 3.5 gives 1.5.
    info.InitTime = CurrentTime() - startTime;
    Velloran::Logger().LogInfo("{0} Initialization time: (+{1}) {2}", info.Name, info.InitTime,
                               CurrentTime());
    return info.InitTime;
}

float InitObserver::SetModuleUnitInitTime(ModuleType module, const std::string& name, float startTime,
                                          bool isUserDependent) {
    ModuleInfo& info = Info(module);
    ModuleInfo::TimeRecord record{isUserDependent, name, CurrentTime() - startTime};
    // Only a record equal in all three fields is left out; the same name with another time is kept
    // as a second record.
    if (std::find(info.Records.begin(), info.Records.end(), record) == info.Records.end())
        info.Records.push_back(record);
    Velloran::Logger().LogInfo("{0} time in {1} (+{2}) {3}", name, info.Name, record.Time, CurrentTime());
    return record.Time;
}

// ---- Services
InitObserver::Watched* InitObserver::Find(IInitializable* service) {
    auto found =
        std::find_if(_watched.begin(), _watched.end(), [&](auto& w) { return w.Service.Get() == service; });
    // Points into the vector, so it is valid only until an entry is added or erased.
    return found == _watched.end() ? nullptr : &*found;
}

void InitObserver::SubscribeToInitializer(IInitializable& service, ModuleType module,
                                          std::string serviceName) {
    // A second subscription of the same service is ignored and keeps the first module and name.
    if (Find(&service)) return;
    _watched.push_back({&service, module, std::move(serviceName)});
    service.OnServiceInitializationStart.Add(this, &InitObserver::OnServiceStart);
}

void InitObserver::OnServiceStart(IInitializable* service) {
    Watched* watched = Find(service);
    if (!watched) return;
    watched->StartTime = CurrentTime();
    // Removed after the first start, so a repeated start event cannot reset the time; only now is
    // the end of interest.
    service->OnServiceInitializationStart.Remove(this, &InitObserver::OnServiceStart);
    service->OnServiceInitialized.Add(this, &InitObserver::OnServiceEnd);
}

// The status is not looked at: a failed start is timed like a successful one.
void InitObserver::OnServiceEnd(IInitializable* service, InitializationStatus) {
    Watched* found = Find(service);
    if (!found) return;
    // Copied because the erase below makes the pointer invalid, while the module, name and start
    // time are needed after it.
    Watched watched = *found;
    service->OnServiceInitialized.Remove(this, &InitObserver::OnServiceEnd);
    _watched.erase(_watched.begin() + (found - _watched.data()));
    SetModuleUnitInitTime(watched.Module, watched.Name, watched.StartTime, false);
}

}  // namespace VelloranSDK::Module::Core
