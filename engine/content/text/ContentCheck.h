// Reads all content without playing it. Every fault becomes a line in the log that names its file.
#pragma once
#include <functional>
#include <string>
#include <vector>

namespace eng {

bool CheckContent(const std::string& only = "");  // only files whose path begins so; false if any has a fault

// An extra rule for files with a certain ending; `check` logs what breaks it. While it looks at a scene or a
// template, the objects are in the world, asleep.
class ContentRule {
public:
    using Check = void (*)(const std::string& path);  // without the ending
    ContentRule(std::string ending, Check check);

    // Adds the last step of a check whose slow part runs on other threads. It is called when all files are
    // read and the world is empty again.
    static void AtEnd(std::function<void()> rest);
    // Runs a slow search on another thread. It must not touch objects, and returns the lines for the log.
    static void Beside(std::function<std::vector<std::string>()> search);
};

}  // namespace eng
