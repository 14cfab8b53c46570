// Reads what a scene is about to show, while the game runs: the models and pictures that its text and its
// templates name. What the scene may only need later (a blast, another weapon) is read after that. Models are
// kept until another level is loaded, pictures until they are shown or another scene is loaded.
#pragma once
#include <string>

namespace eng {

struct ReadAhead {
    // Names of files with this ending are given to `read`, without the ending, on another thread. Later they
    // are given to `prepare`, because most characters appear later.
    static void AddKind(std::string ending, void (*read)(const std::string& name),
                        void (*prepare)(const std::string& name) = nullptr);
};

}  // namespace eng
