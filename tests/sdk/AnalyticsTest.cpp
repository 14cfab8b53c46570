// Events on their way to an outside service: from any thread, before it is ready, past its filter.
#include <filesystem>
#include <fstream>
#include <future>
#include <thread>

#include "platform/Service.h"
#include "platform/device/IAnrWatchdog.h"
#include "sdk/analytics/AnalyticsFilter.h"
#include "sdk/analytics/AnalyticsService.h"
#include "sdk/analytics/IAnalytics.h"
#include "sdk/diagnostics/AnrChecker.h"
#include "sdk/remoteconfig/FilterData.h"
#include "tests/sdk/StartedSdk.h"

namespace {

using namespace VelloranSDK::Module;

// Checks how events wait for a service that is not ready, in what order and through which filter
// they reach it, and how hangs of the program are reported. NotedService keeps only event names; a
// test decides when it becomes ready and can act in the middle of a delivery through OnEvent.
// Those tests use the service alone, while the watchdog tests start the whole SDK with their own
// settings and search the recorded service calls. The hangs there are real: the test's own thread
// sleeps.
class NotedService final : public Analytics::AbstractAnalyticsService {
    BINDABLE(NotedService, Analytics::IAnalytics)
public:
    NotedService() : AbstractAnalyticsService("Noted") {}
    const char* ClassName() const override { return TypeName; }
    // The waiting events are delivered before this returns, so tests read Events right after it.
    void BeReady() { InvokeOnServiceInitialized(Core::InitializationStatus::Success); }
    std::vector<std::string> Events;
    // Starts as a function that does nothing, because calling an empty std::function would throw.
    std::function<void()> OnEvent = [] {};

protected:
    void SendEventToService(const std::string& name, const Analytics::PropertyMap&, bool) override {
        // The vector has no lock of its own, so this relies on the base class delivering one event
        // at a time, whichever thread sends it.
        Events.push_back(name);
        OnEvent();
    }
};

class AnalyticsServiceTest : public GameTest {
protected:
    AnalyticsServiceTest() { Core::Velloran::Logger(); }  // made by the main thread, as all of the SDK
    NotedService service;
};

TEST_F(AnalyticsServiceTest, ThousandsFromManyThreadsAllComeInTheirOrder) {
    // Four threads with 200 events each make 800 waiting ones. That has to stay under the cache's
    // limit, which is 1000 by the next test, or the oldest would be lost.
    constexpr int kThreads = 4, kBefore = 200, kEach = 5000;
    std::atomic<int> waiting = 0;
    std::atomic<bool> isReady = false;
    std::vector<std::jthread> threads;
    for (int number = 0; number < kThreads; ++number)
        threads.emplace_back([&, number] {
            for (int i = 0; i < kEach; ++i) {
                if (i == kBefore) {
                    ++waiting;
                    isReady.wait(false);
                }
                service.SendEvent(Format("{0} {1}", number, i));
            }
        });
    while (waiting < kThreads) std::this_thread::yield();
    // Set while all threads are held, so nothing else touches it. The first delivered event lets
    // them go, and their new events meet the rest of the waiting 800.
    service.OnEvent = [&] {
        isReady = true;
        isReady.notify_all();
    };
    service.BeReady();  // the threads go on while it sends the waiting events
    // Destroying a jthread joins it; Events may be read only after that.
    threads.clear();
    std::vector<int> next(kThreads);
    // In "2 17" the first character is the thread and the number begins at the third, so there can
    // be at most ten threads. Each thread's numbers must rise one by one.
    for (const std::string& event : service.Events)
        ASSERT_EQ(std::atoi(event.c_str() + 2), next[size_t(event[0] - '0')]++) << event;
    EXPECT_EQ(next, std::vector<int>(kThreads, kEach));
}

TEST_F(AnalyticsServiceTest, TheOldestGoWhenAServiceIsNeverReady) {
    for (int i = 0; i < 3000; ++i) service.SendEvent(Format("{0}", i));
    // Two thousand events are dropped, but the warning comes once.
    EXPECT_EQ(Logged(), "Velloran:W: Noted is not ready and loses its oldest events\n");
    service.BeReady();
    ASSERT_EQ(service.Events.size(), Analytics::EventsCache::MAX_EVENTS_IN_CACHE);
    EXPECT_EQ(service.Events.front(), "2000");
    EXPECT_EQ(service.Events.back(), "2999");
}

TEST_F(AnalyticsServiceTest, AWaitingEventPassesTheFilterOfItsLastMoment) {
    auto& locator = Core::Velloran::ServiceLocator();
    locator.Bind<Analytics::IAnalyticsFilter>().AsSingleton<Analytics::AnalyticsFilter>();
    auto filter = locator.Resolve<Analytics::IAnalyticsFilter>();
    service.ResolveDependencies(locator);
    for (const char* name : {"a", "b", " ", "c"}) service.SendEvent(name);
    EXPECT_EQ(Logged(), "Velloran:E: Noted : has empty event name\n");
    // Set after the events were sent and before the service is ready, so the filter is asked at
    // delivery. The two names differ only in case: "a" still passes and "b" does not, so the name
    // must match exactly.
    filter->SetFilterForService("noted", RemoteConfig::EventFilter::Create("", R"({"BlockedEvents":["a"]})"));
    filter->SetFilterForService("Noted", RemoteConfig::EventFilter::Create("", R"({"BlockedEvents":["b"]})"));
    service.BeReady();
    EXPECT_EQ(service.Events, (std::vector<std::string>{"a", "c"}));
}

// ---- A program that does not answer
class WatchdogTest : public StartedSdkTest {
protected:
    static constexpr const char* kReport =
        R"({"device":"d","callstacks":[{"name":"main","state":"BLOCKED","supervised":true,)"
        R"("stack":[{"func":"run","file":"GameLoop","line":12}]}]})";
    void StartAtLevel(const char* level) {
        // The settings are written before Start, which is when the checker gets them.
        Content::SetFile("sdk/AnrCheckerSettings.asset",
                         Format("AnrCheckerSettings CheckInterval=1 CheckTimeout=20 HealthCheckTimeout=1 "
                                "AnalyticsVerbosityLevel={0}",
                                level));
        LetAllEventsPass();
        platform::Device::Get().IsAttended = true;
        Preferences::SetInt("VelloranGDPR", 1);
        Start();
    }
    static AnrChecker::AnrChecker& Checker() {
        // The cast is not checked at run time and holds only while IAnrChecker is bound to this
        // class.
        return *std::static_pointer_cast<AnrChecker::AnrChecker>(
            Core::Velloran::ServiceLocator().Resolve<Core::IAnrChecker>());
    }
    // Waits for the event, while this thread either hangs or runs frames.
    static bool Comes(std::string_view event, bool framesGoOn) {
        // With at least a millisecond a round, it gives up after 30 seconds at the earliest.
        for (int i = 0; i < 30000; ++i) {  // finding function names takes long on a busy machine
            // Lines are only looked at and stay in the record, so a test can still take them with
            // Told.
            for (const std::string& line : platform::ServiceRecord::Lines())
                if (line.find(event) != line.npos) return true;
            // Without frames the sleep below is the hang itself, and its place in the call stack
            // is what the test looks for.
            if (framesGoOn) World::Step(0.01f);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return false;
    }
};

TEST_F(WatchdogTest, ItTellsOfAHangWhileItLastsAndWhenItIsOver) {
    StartAtLevel("All");
    World::SetPaused(true);  // a window in the background has no frames
    std::this_thread::sleep_for(std::chrono::milliseconds(200));
    World::SetPaused(false);
    // On a busy machine the start itself may have hung, so this looks for the place of the hang.
    EXPECT_EQ(Told("orvento").find("this_thread_sleep.h"), std::string::npos);
    EXPECT_TRUE(Comes("this_thread_sleep.h", false));
    EXPECT_NE(Told("orvento").find("anr_detected {\"title\":\"main\""), std::string::npos);
    // As soon as frames run again, the hang already reported is taken back as a false one.
    EXPECT_TRUE(Comes("anr_false_positive_detected", true));

    Checker().StopChecking();
    Told("");
    std::this_thread::sleep_for(std::chrono::milliseconds(200));
    EXPECT_EQ(Told("orvento"), "");
    std::promise<void> end;
    // This thread does nothing but wait. Its call stack can appear in a report only once all
    // threads are logged.
    std::thread other([done = end.get_future()] { done.wait(); });
    Checker().SetLogAllThreads(true);
    Checker().StartChecking();
    EXPECT_TRUE(Comes("isSupervised:False; StackTrace: std::", false)) << Told("orvento");
    // Has to come before join, which would otherwise wait forever.
    end.set_value();
    other.join();
}

TEST_F(WatchdogTest, TheNextStartTellsOfAHangThatNobodySurvived) {
    std::string file = Preferences::Store().Path() + ".hang";
    // The temporary stream closes at the end of the statement, so the report is complete on disk
    // before the start reads it.
    std::ofstream(file) << kReport;
    StartAtLevel("Minimal");
    EXPECT_EQ(
        Told("orvento logEvent $default_instance anr_"),
        "orvento logEvent $default_instance anr_previous_session_error {\"title\":\"main\",\"device\":\"d\","
        "\"stack_trace\":\"main:BLOCKED; isSupervised:True; StackTrace: run GameLoop:12; \\n\"}\n");
    Checker().GenerateFalsePositiveEvents(kReport);  // only the level All reports these
    EXPECT_EQ(Told("orvento"), "");
    EndRun();
    StartAtLevel("Minimal");
    // The report was used up by the first start and is not told a second time.
    EXPECT_EQ(Told("orvento logEvent $default_instance anr_"), "");
}

TEST_F(WatchdogTest, AGameThatSavesNothingTouchesNoFileWhereItWasStarted) {
    std::ofstream(".hang") << "somebody's";
    Preferences::Store().OpenNothing("");
    StartAtLevel("Minimal");
    // remove returns true only if the file was still there, so this both checks it and clears it
    // away.
    EXPECT_TRUE(std::filesystem::remove(".hang"));
}

TEST_F(WatchdogTest, ASecondOneAndABrokenReportAreRefused) {
    StartAtLevel("All");
    AnrChecker::AnrChecker second{{}};
    second.GenerateTestAnr();
    Checker().GenerateFalsePositiveEvents("broken");
    // The whole text is compared, so the number and order of the messages count too.
    EXPECT_EQ(Logged(),
              "Velloran:E: [Anr Checker] One Anr Checker is already active. Please delete your existing "
              "initialization\n"
              "Velloran:E: Error parsing received ANR: it is no report\n"
              "Velloran:E: Error parsing received ANR: it is no report\n");
}

}  // namespace
