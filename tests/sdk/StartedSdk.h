// The whole SDK with its own content and the local forms of all outside services, but without the game.
//     Answers("ads.show fail");
//     Start();
//     EXPECT_EQ(Told("max show"), "max show rewarded for_a_reward Default");
#pragma once
#include "engine/storage/Preferences.h"
#include "platform/ServiceRecord.h"
#include "platform/ServiceScript.h"
#include "platform/device/Device.h"
#include "sdk/Modules.h"
#include "sdk/core/Velloran.h"
#include "tests/Support.h"

class StartedSdkTest : public GameTest {
protected:
    using Velloran = VelloranSDK::Module::Core::Velloran;

    // Sends the publisher's service the events that its filter usually holds back.
    static void LetAllEventsPass() {
        const std::string file = "sdk/RemoteConfigDefaults.asset", key = "{Key=OrvixEventsFilter Value=";
        std::string text = *Content::ReadFile(file);
        size_t begin = text.find(key), end = text.find("\n", begin);
        Content::SetFile(file, text.replace(begin, end - begin, key + "\"{}\"}"));
    }
    static void Answers(std::string_view script) { platform::ServiceScript::Load(script); }

    // Runs the start to its end, or for that many seconds at most.
    void Start(double atMost = 5) {
        VelloranSDK::ConfigureModules();
        Content::SetFile("scenes/First.scene", "+ Boot\n  VelloranBootstrap\n");
        Scenes::LoadNow("First");
        Until([] { return Velloran::IsInitialized(); }, atMost);
    }
    // Ends the program and starts it again: only what is on the disk remains.
    void EndRun() {
        Logged();
        Preferences::Settle();
        auto sink = gLogSink;
        BeginRun();
        gLogSink = sink;
        Preferences::Open(TestFolder() + "/player");
    }
    // Returns the real seconds that it took; more than `atMost` if it never happened.
    template <class F>
    double Until(F isSo, double atMost = 5) {
        double start = Time::Real;
        while (!isSo() && Time::Real <= start + atMost) Frame(1 / 60.f);
        return Time::Real - start;
    }
    // Returns the recorded lines with this beginning, and clears the whole record.
    static std::string Told(std::string_view beginning) {
        std::string all;
        for (const std::string& line : platform::ServiceRecord::Take())
            if (line.starts_with(beginning)) all += line + "\n";
        return all;
    }
    template <class T>
    static T* Page() {
        return World::Find<T>().Get();
    }
};
