#include "engine/core/log/CallStack.h"

#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <memory>
#include <mutex>
#include <thread>

#include "engine/core/text/Format.h"

namespace eng {

CallStack CallStack::From(void* returnAddress) {
    CallStack stack;
    auto& all = stack._addresses;
    stack._end = backtrace(all.data(), int(all.size()));
    stack._first = int(std::find(all.begin(), all.end(), returnAddress) - all.begin());
    return stack;
}
[[gnu::noinline]] CallStack CallStack::Here() {
    return From(__builtin_return_address(0));
}

// ---- Another thread's
static CallStack gAnswer;
static std::atomic<bool> gHasAnswered;
static std::atomic<pid_t> gAsked;

void CallStack::Answer(int) {
    if (gettid() != gAsked) return;  // too late: another thread is being asked by now
    gAnswer = From(__builtin_return_address(0));
    ++gAnswer._first;  // skips the system's own call between the interrupted function and this one
    gHasAnswered = true;
}

std::optional<CallStack> CallStack::Of(pid_t thread) {
    static std::mutex oneAtATime;
    std::lock_guard guard(oneAtATime);
    static const int signal = [] {
        Here();  // its first call loads a library, which no signal handler may do
        struct sigaction action {};
        action.sa_handler = &CallStack::Answer;
        action.sa_flags = SA_RESTART;
        sigaction(SIGRTMIN + 4, &action, nullptr);
        return SIGRTMIN + 4;
    }();
    gHasAnswered = false;
    gAsked = thread;
    if (tgkill(getpid(), thread, signal) != 0) return std::nullopt;
    for (int i = 0; i < 100 && !gHasAnswered; ++i) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    return gHasAnswered ? std::optional(gAnswer) : std::nullopt;
}

// ---- Names
static std::string Demangled(const char* name) {
    std::unique_ptr<char, void (*)(void*)> readable(abi::__cxa_demangle(name, nullptr, nullptr, nullptr),
                                                    std::free);
    return readable ? readable.get() : name;
}

// Asks the compiler's own tool for the files and lines of all places, whose addresses come in the same order.
// The tool answers with two lines for each address: the function, then "file:line".
static void FindLines(const std::string& addresses, std::vector<std::vector<CallStack::Place>>& all) {
    std::string command = Format("addr2line -Cfs -e /proc/{0}/exe{1} 2>/dev/null", getpid(), addresses);
    std::unique_ptr<FILE, int (*)(FILE*)> answer(popen(command.c_str(), "r"), pclose);
    char function[4096], where[4096];
    for (std::vector<CallStack::Place>& places : all)
        for (CallStack::Place& place : places) {
            if (!answer || !std::fgets(function, sizeof function, answer.get()) ||
                !std::fgets(where, sizeof where, answer.get()))
                return;
            std::string_view name = function, file = where;
            if (!name.starts_with("??")) place.Function = name.substr(0, name.find('\n'));
            if (file.starts_with("??")) continue;
            size_t colon = file.rfind(':');
            place.File = file.substr(0, colon);
            place.Line = std::atoi(where + colon + 1);
        }
}

std::vector<std::vector<CallStack::Place>> CallStack::PlacesOf(const std::vector<CallStack>& stacks,
                                                               size_t most) {
    Dl_info own{};
    dladdr(&gAnswer, &own);
    std::vector<std::vector<Place>> all(stacks.size());
    std::string addresses;
    for (size_t s = 0; s < stacks.size(); ++s)
        for (int i = stacks[s]._first; i < stacks[s]._end && all[s].size() < most; ++i) {
            // A return address is where the function goes on: the call is just before it.
            char* address = static_cast<char*>(stacks[s]._addresses[size_t(i)]) - 1;
            Dl_info info{};
            if (!dladdr(address, &info) || info.dli_fbase != own.dli_fbase) continue;
            all[s].push_back({info.dli_sname ? Demangled(info.dli_sname) : "unknown"});
            char offset[32];
            std::snprintf(offset, sizeof offset, " %tx", address - static_cast<char*>(own.dli_fbase));
            addresses += offset;
        }
    if (!addresses.empty()) FindLines(addresses, all);
    return all;
}

}  // namespace eng
