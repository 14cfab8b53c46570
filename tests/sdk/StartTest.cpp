// The SDK's start: installers, then modules in their order, then the signal that all is ready.
#include <unistd.h>

#include "sdk/core/Velloran.h"
#include "sdk/core/running/CoroutineRunner.h"
#include "sdk/core/startup/ServicesInitializer.h"
#include "tests/sdk/StartedSdk.h"

namespace {

using namespace VelloranSDK::Module::Core;

class TestModule : public AbstractModuleInstaller {
public:
    TestModule(ModuleType type, bool hangs = false) : _type(type), _hangs(hangs) {}
    ModuleType Module() const override { return _type; }
    const char* Name() const override { return NameOf(_type); }
    Routine Initialize() override {
        ::Hear(std::string("start ") + Name());
        co_await NextFrame{};
        while (_hangs) co_await NextFrame{};
        SetInitialized(true);
    }
    void PostInitialize() override { ::Hear(std::string("post ") + Name()); }

protected:
    void InstallModule() override { ::Hear(std::string("install ") + Name()); }

private:
    ModuleType _type;
    bool _hangs;
};
// The locator takes one installer of each class.
class Analytics final : public TestModule {
public:
    Analytics() : TestModule(ModuleType::Analytics) {}
};
class Advertising final : public TestModule {
public:
    Advertising() : TestModule(ModuleType::Advertising) {}
};
class Hanging final : public TestModule {
public:
    Hanging() : TestModule(ModuleType::PrivacyPolicy, true) {}
};

// Outside libraries throw what they like, and when they like.
class Throwing final : public TestModule {
public:
    Throwing() : TestModule(ModuleType::RemoteConfig) {}
    Routine Initialize() override {
        co_await NextFrame{};
        throw std::runtime_error("no memory");
    }
    void PostInitialize() override { throw std::runtime_error("no thread"); }
};
class BrokenInstaller final : public AbstractServiceInstaller {
public:
    InstallerPriority Priority() const override { return InstallerPriority::Instant; }
    const char* Name() const override { return "BrokenInstaller"; }

protected:
    void Install() override { throw std::runtime_error("no library"); }
};

class SdkStartTest : public GameTest {
protected:
    SdkStartTest() {
        Velloran::Settings().LoggingSettings.ReleaseBuildLogLevel =
            VelloranSDK::Module::Core::LogLevel::Warning;
        Logged();
        Velloran::InitializationProgress().Add(&witness, [](float part) { ::Hear(Format("{0}", part)); });
        Velloran::OnInitialized().Add(&witness, [] { ::Hear("ready"); });
    }
};

TEST_F(SdkStartTest, ModulesStartInTheirOrderAndThenAllIsReady) {
    Velloran::ServiceLocator().AddInstaller(std::make_shared<Advertising>());
    Velloran::ServiceLocator().AddInstaller(std::make_shared<Analytics>());
    Place("+ Boot\n  VelloranBootstrap");
    Step(0.2);
    EXPECT_TRUE(Velloran::IsInitialized());
    EXPECT_EQ(Heard(),
              "install Advertising install Analytics 0.1 start Analytics 0.55 start Advertising 1 1 "
              "post Analytics post Advertising 1 ready");
    Velloran::Initialize();
    EXPECT_EQ(Logged(), "Velloran:W: Velloran already initialized\n");
    Velloran::InvokeAfterInitialize(&witness, [] { ::Hear("at once"); });
    EXPECT_EQ(Heard(), "at once");
}

TEST_F(SdkStartTest, ASecondStartWhileTheFirstRunsDoesNothing) {
    Velloran::Initialize();
    Velloran::Initialize();
    EXPECT_EQ(Logged(), "Velloran:W: Velloran initialization has already begun\n");
    Step(0.1);
    EXPECT_EQ(Heard(), "0.1 1 1 ready");
}

TEST_F(SdkStartTest, AnInactiveModuleIsPassedOver) {
    Velloran::ServiceLocator().AddInstaller(std::make_shared<Advertising>());
    Velloran::ServiceLocator().AddInstaller(std::make_shared<Analytics>());
    Velloran::OnInitializationStarted().Add(&witness, [this] {
        // The list of modules is bound by the first installers, so it can be asked from then on.
        Velloran::ServiceLocator().SubscribeToBind<IModulesInitializer>(
            [](BindInfo<IModulesInitializer>& info) {
                info.Resolve()->TrySetModuleActive(ModuleType::Analytics, false);
            });
        Velloran::ModuleInitialized().Add(&witness, [](ModuleType) { ::Hear("started"); });
    });
    Velloran::Initialize();
    Step(0.2);
    EXPECT_EQ(Heard(),
              "install Advertising install Analytics 0.1 start Advertising 0.55 started 1 post Analytics "
              "post Advertising 1 ready");
}

class Slow final : public AbstractServiceInstaller {
public:
    InstallerPriority Priority() const override { return InstallerPriority::Instant; }
    const char* Name() const override { return "Slow"; }

protected:
    void Install() override { usleep(20'000); }
};
TEST_F(SdkStartTest, WorkWithinOneFrameIsMeasuredToo) {
    Velloran::Instance();
    Velloran::ServiceLocator().AddInstaller(std::make_shared<Slow>());
    float seconds = 0;
    Velloran::ServiceLocator().Resolve<IInitObserver>()->OnInitDataReady.Add(
        &witness, [&](const VelloranInitInfo& info) { seconds = info.ModuleInfos[0].second.InitTime; });
    Velloran::Initialize();
    Step(0.1);
    EXPECT_GE(seconds, 0.02f);
    Heard();
}

TEST_F(SdkStartTest, AModuleThatHangsHoldsNobodyForEver) {
    Velloran::ServiceLocator().AddInstaller(std::make_shared<Hanging>());
    Velloran::Initialize();
    Step(5);
    EXPECT_FALSE(Velloran::IsInitialized());
    Step(12);
    EXPECT_TRUE(Velloran::IsInitialized());
    EXPECT_EQ(Logged(), "Velloran:E: PrivacyPolicy Module does not answer; the start goes on\n");
}

TEST_F(SdkStartTest, WhateverALibraryThrowsTheOthersStart) {
    Velloran::ServiceLocator().AddInstaller(std::make_shared<BrokenInstaller>());
    Velloran::ServiceLocator().AddInstaller(std::make_shared<Throwing>());
    Velloran::ServiceLocator().AddInstaller(std::make_shared<Advertising>());
    Velloran::OnInitializationStarted().Add(&witness, [] { throw std::runtime_error("a listener"); });
    Velloran::Initialize();
    Step(0.2);
    EXPECT_TRUE(Velloran::IsInitialized());
    EXPECT_TRUE(Heard().ends_with("start Advertising 1 1 post Advertising 1 ready"));
    std::string log = Logged();
    for (const char* fault :
         {"BrokenInstaller failed: no library", "no memory", "RemoteConfig failed: no thread", "a listener"})
        EXPECT_NE(log.find(fault), log.npos) << log;
}

// ---- All that the game has
TEST_F(StartedSdkTest, InstallersRunByPriorityAndModulesInTheirOrder) {
    Preferences::SetText("VelloranSDK.Logging.LogLevel", "info");
    static std::string steps;
    steps.clear();
    auto sink = std::exchange(gLogSink, [](eng::LogLevel, const std::string& line) {
        constexpr std::string_view kInstall = "Velloran:I: Install ", kModule = " Module Initialization";
        if (line.starts_with(kInstall)) steps += line.substr(kInstall.size()) + " ";
        else if (line.ends_with(kModule)) steps += line.substr(12, line.size() - 12 - kModule.size()) + " ";
    });
    Start();
    gLogSink = sink;
    EXPECT_EQ(steps,
              "LoggerInstaller SettingsInstaller ModulesInitializerInstaller AnalyticsFilterInstaller "
              "WebPresenterInstaller AnalyticsModuleInstaller RemoteConfigModuleInitializer "
              "AdvertisingModuleInstaller PrivacyPolicyModuleInstaller OrventoInstaller FirebaseInstaller "
              "AppsFlyerInstaller AppMetricaInstaller FacebookInstaller FacebookAdsAdapterInstaller "
              "AppLovinInstaller FirebaseAbTestInstaller "
              "PrivacyPolicy Analytics RemoteConfig Advertising ");
}

TEST_F(StartedSdkTest, AServiceThatIsSwitchedOffHearsNothing) {
    Content::SetFile("sdk/AnalyticsSettings.asset",
                     "AnalyticsSettings IsFacebookEnabled=false IsAppMetricaEnabled=false "
                     "IsAppsFlyerEnabled=false IsFirebaseEnabled=false");
    Content::SetFile("sdk/AdvertisingSettings.asset", "AdvertisingSettings");
    Start();
    EXPECT_TRUE(Velloran::IsInitialized());
    for (const std::string& line : platform::ServiceRecord::Take())
        for (const char* name : {"appmetrica", "appsflyer", "facebook", "firebase", "max"})
            EXPECT_FALSE(line.starts_with(name)) << line;
    EXPECT_EQ(Logged(), "Velloran:W: [ServiceLocator] No objects were bound to IAdvertisingMediator yet\n");
}

// ---- The services of one module
class Service : public AbstractInitializable {
public:
    // None: the service never answers. Warning: it throws.
    Service(const char* name, int priority, InitializationStatus answer)
        : _name(name), _priority(priority), _answer(answer) {}
    const char* ClassName() const override { return _name; }
    int Priority() const override { return _priority; }
    void Initialize(bool tracking) override {
        AbstractInitializable::Initialize(tracking);
        ::Hear(_name);
        if (_answer == InitializationStatus::Warning) throw std::runtime_error("no key");
        if (_answer != InitializationStatus::None) InvokeOnServiceInitialized(_answer);
    }
    void Answer(InitializationStatus status) { InvokeOnServiceInitialized(status); }

private:
    const char* _name;
    int _priority;
    InitializationStatus _answer;
};

class ServicesTest : public SdkStartTest {
protected:
    ServicesTest() {
        Velloran::Instance();
        services.OnInitialized.Add(&witness, [](InitializationStatus status) { ::Hear(NameOf(status)); });
    }
    void Start(ServicesInitializer::Services all) {
        Velloran::ServiceLocator().Resolve<ICoroutineRunner>()->Run(
            services.Initialize(std::move(all), true));
    }
    ServicesInitializer services;
};

TEST_F(ServicesTest, StartByPriorityThenName) {
    using enum InitializationStatus;
    Start({std::make_shared<Service>("B", 0, Success), std::make_shared<Service>("A", 0, Success),
           std::make_shared<Service>("C", 5, Success)});
    EXPECT_EQ(Heard(), "C");  // one per frame
    Step(0.1);
    EXPECT_EQ(Heard(), "A B Success");
    EXPECT_EQ(services.Available().size(), 3u);
}

TEST_F(ServicesTest, OneThatThrowsCountsAsFailedAndTheOthersStart) {
    using enum InitializationStatus;
    Start({std::make_shared<Service>("Bad", 1, Warning), std::make_shared<Service>("Good", 0, Success)});
    Step(0.1);
    EXPECT_EQ(Heard(), "Bad Good Failed");
    EXPECT_EQ(services.Available().size(), 1u);
    EXPECT_EQ(Logged(),
              "Velloran:E: Bad failed: no key\nVelloran:E: Service Bad initialized with status Failed\n");
}

TEST_F(ServicesTest, ASilentServiceCountsAsFailedButMayStillCome) {
    auto silent = std::make_shared<Service>("Silent", 0, InitializationStatus::None);
    Start({silent, std::make_shared<Service>("Good", 0, InitializationStatus::Success)});
    Step(9);
    EXPECT_FALSE(services.IsInitialized());
    Step(2);
    EXPECT_EQ(Heard(), "Good Silent Failed");
    EXPECT_EQ(Logged(), "Velloran:E: Service Silent initialized with status Failed\n");
    EXPECT_EQ(services.Available().size(), 1u);
    silent->Answer(InitializationStatus::Success);
    EXPECT_EQ(services.Available().size(), 2u);
}

}  // namespace
