// Reads beside the running game what a scene is about to show: the models and pictures that its text and its
// templates name. What it may only bring in later (a blast, another weapon) is read once it stands. Models
// are kept until another level has come, pictures until they are shown or another scene has come.
#pragma once
#include <string>

namespace eng {

struct ReadAhead {
    // Names of files with this ending are given to `read`, without the ending, on another thread. Once the
    // scene stands, they are given to `prepare`: most people come later.
    static void AddKind(std::string ending, void (*read)(const std::string& name),
                        void (*prepare)(const std::string& name) = nullptr);
};

}  // namespace eng
