#include "game/core/save/AppPrefs.h"

#include <cstdio>
#include <fstream>
#include <sstream>

#include "engine/content/Json.h"

void AppPrefs::Load() {
    std::ifstream file(_filePath);
    if (!file) return;
    std::stringstream text;
    text << file.rdbuf();
    auto read = FromJson<Values>(text.str());
    if (!read) return void(std::fprintf(stdout, "load error: %s\n", text.str().c_str()));
    std::lock_guard lock(_mutex);
    _data = std::move(*read);
}

bool AppPrefs::Save() const {
    std::lock_guard lock(_mutex);
    std::ofstream file(_filePath, std::ios::trunc);
    file << ToJson(_data);
    return bool(file.flush());
}
