/*
 * Keeps the newest lines in a queue that all threads share, with one lock for the queue and the
 * count.
 */
#include "engine/core/log/LogLines.h"

#include <algorithm>
#include <deque>
#include <mutex>

namespace eng {

static std::mutex gLock;
static std::deque<LogLine> gLines;
static uint64_t gCount = 0;

void LogLines::Add(LogLevel level, const std::string& text) {
    std::lock_guard guard(gLock);
    if (gLines.size() == kKept) gLines.pop_front();
    gLines.push_back({level, text});
    // Goes on growing when the queue is full, so a reader notices new lines though the size stays
    // the same.
    ++gCount;
}

std::vector<LogLine> LogLines::Recent(size_t most) {
    std::lock_guard guard(gLock);
    return {gLines.end() - std::ptrdiff_t(std::min(most, gLines.size())), gLines.end()};
}

uint64_t LogLines::Count() {
    std::lock_guard guard(gLock);
    return gCount;
}

}  // namespace eng
