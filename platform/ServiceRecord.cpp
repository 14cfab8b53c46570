/*
 * Turns each noted call into one line of text, keeps the latest lines in memory and also writes
 * them to a file once WriteTo has opened one. A single mutex guards both, so calls may come from
 * several threads.
 */
#include "platform/ServiceRecord.h"

#include <deque>
#include <fstream>
#include <mutex>

#include "engine/core/PerRun.h"
#include "engine/core/time/Time.h"

namespace platform {
namespace {

constexpr size_t kKept = 5000;

std::mutex gLock;
eng::PerRun<std::deque<std::string>> gLines;
std::ofstream gFile;

// Keeps a value on its line: a line feed becomes a backslash and an n, and a carriage return is
// dropped.
std::string OneLine(std::string_view text) {
    std::string line;
    for (char c : text) {
        if (c == '\n') line += "\\n";
        else if (c != '\r') line += c;
    }
    return line;
}

}  // namespace

bool ServiceRecord::WriteTo(const std::string& file) {
    std::lock_guard lock(gLock);
    // Opening empties a file that exists. Lines noted earlier are not written to it.
    gFile = std::ofstream(file);
    return bool(gFile);
}

bool ServiceRecord::IsWhole() {
    std::lock_guard lock(gLock);
    return bool(gFile);
}

void ServiceRecord::Note(std::string_view service, std::string_view call,
                         std::initializer_list<std::string> values) {
    std::string line = std::string(service) + " " + std::string(call);
    for (const std::string& value : values) line += " " + (value.empty() ? "\"\"" : OneLine(value));
    std::lock_guard lock(gLock);
    if (gFile.is_open()) gFile << line << std::endl;  // flushed, so that a killed program loses no lines
    // The line is moved away here, so the file must be written first. The 5001st line pushes out
    // the oldest.
    gLines->push_back(std::move(line));
    if (gLines->size() > kKept) gLines->pop_front();
}

std::vector<std::string> ServiceRecord::Lines() {
    std::lock_guard lock(gLock);
    return {gLines->begin(), gLines->end()};
}
std::vector<std::string> ServiceRecord::Take() {
    // Copying and clearing share one lock, so a line noted by another thread meanwhile is not
    // lost.
    std::lock_guard lock(gLock);
    std::vector<std::string> lines(gLines->begin(), gLines->end());
    gLines->clear();
    return lines;
}

}  // namespace platform
