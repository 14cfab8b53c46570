// The last lines of the log, for showing them inside the program. Can be called from any thread.
#pragma once
#include <string>
#include <vector>

#include "engine/core/log/Log.h"

namespace eng {

struct LogLine {
    LogLevel Level;
    std::string Text;  // with its original line breaks
};

class LogLines {
public:
    static constexpr size_t kKept = 200;
    static std::vector<LogLine> Recent(size_t most);  // the newest last
    static uint64_t Count();                          // since the program's start: grows with each line

private:
    friend void Log(LogLevel, const Object*, std::string);
    static void Add(LogLevel, const std::string&);
};

}  // namespace eng
