// Measures how long the SDK's start took, module by module; analytics reports it.
#pragma once
#include "engine/core/events/Event.h"
#include "sdk/core/startup/Initializable.h"
#include "sdk/core/startup/ModuleType.h"

namespace VelloranSDK::Module::Core {

// Defines the timing data of the SDK's start and the observer that fills it. A VelloranInitInfo
// holds one ModuleInfo per module that reported, and each of those holds records for its parts.
// Callers read CurrentTime() before a step and pass it back afterwards as the start time, while
// services can be subscribed and are then timed by their events. Subscribers of OnInitDataReady
// receive the whole summary at the end.
struct ModuleInfo {
    struct TimeRecord {
        bool IsUserDependent = false;  // waited for a person
        std::string Name;
        float Time = 0;  // seconds
        // Compares the time too, exactly; the observer uses this to leave out duplicates.
        bool operator==(const TimeRecord&) const = default;
    };
    std::string Name;  // "AnalyticsModule"
    float InitTime = 0;
    std::vector<TimeRecord> Records;  // no duplicates
    float UserDependentTime() const;
};

struct VelloranInitInfo {
    float TimeSinceStartup = 0;  // the program's age when the SDK's start began
    float InitTime = 0;
    // A list of pairs, searched from the front, which keeps the order in which modules first
    // reported.
    std::vector<std::pair<ModuleType, ModuleInfo>> ModuleInfos;
};

class IInitObserver : public eng::Object {
    BINDABLE(IInitObserver)
public:
    // Passes a reference to the observer's own summary: copy what must stay unchanged or outlive
    // the observer.
    eng::Event<const VelloranInitInfo&> OnInitDataReady;
    virtual float CurrentTime() const = 0;  // since the start began
    virtual float InitStarted() = 0;
    virtual float InitCompleted() = 0;
    // Returns the duration, which is the current time minus startTime.
    virtual float SetModuleUnitInitTime(ModuleType, const std::string& name, float startTime,
                                        bool isUserDependent) = 0;
    virtual float SetModuleInitTime(ModuleType, float startTime) = 0;
    virtual void SubscribeToInitializer(IInitializable&, ModuleType, std::string serviceName) = 0;
};

class InitObserver final : public IInitObserver {
    BINDABLE(InitObserver, IInitObserver)
public:
    float CurrentTime() const override;
    float InitStarted() override;
    float InitCompleted() override;
    float SetModuleUnitInitTime(ModuleType, const std::string& name, float startTime,
                                bool isUserDependent) override;
    float SetModuleInitTime(ModuleType, float startTime) override;
    void SubscribeToInitializer(IInitializable&, ModuleType, std::string serviceName) override;

private:
    // A service between its subscription and the end of its start.
    struct Watched {
        eng::Ref<IInitializable> Service;
        ModuleType Module;
        std::string Name;
        // Stays 0 until the service raises its start event.
        float StartTime = 0;
    };
    ModuleInfo& Info(ModuleType);
    Watched* Find(IInitializable*);
    void OnServiceStart(IInitializable*);
    void OnServiceEnd(IInitializable*, InitializationStatus);

    // The clock's reading at InitStarted; before that it is 0, so CurrentTime() gives the clock's
    // plain value.
    double _zero = 0;
    VelloranInitInfo _summary;
    // Entries leave when their service reports its end; one that never reports stays here.
    std::vector<Watched> _watched;
};

}  // namespace VelloranSDK::Module::Core
