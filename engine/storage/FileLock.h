// Keeps other copies of the program away from the same files. It is freed however the program ends.
#pragma once
#include <chrono>
#include <string>

namespace eng {

class FileLock {
public:
    // Throws when another program still holds the lock after that time.
    explicit FileLock(const std::string& path, std::chrono::milliseconds patience = {});
    ~FileLock();
    FileLock(const FileLock&) = delete;
    FileLock& operator=(const FileLock&) = delete;

private:
    int _file = -1;
};

}  // namespace eng
