// Reads all content without playing it. Every fault becomes a line in the log that names its file.
#pragma once
#include <functional>
#include <string>
#include <vector>

namespace eng {

bool CheckContent(const std::string& only = "");  // files that begin so; false when there is a fault

// More rules for the files of one ending; `check` logs what breaks them. While it looks at a scene or a
// template, the objects are in the world, asleep.
class ContentRule {
public:
    using Check = void (*)(const std::string& path);  // without the ending
    ContentRule(std::string ending, Check check);

    // The rest of a check that needs something slow, made on other threads meanwhile. Called when all files
    // are read and the world is empty again.
    static void AtEnd(std::function<void()> rest);
    // A slow search on another thread, which touches no objects. Gives the lines for the log.
    static void Beside(std::function<std::vector<std::string>()> search);
};

}  // namespace eng
