// Keeps other copies of the program from the same files. Whatever ends the program frees it.
#pragma once
#include <chrono>
#include <string>

namespace eng {

class FileLock {
public:
    // Throws when somebody else still holds it after that time.
    explicit FileLock(const std::string& path, std::chrono::milliseconds patience = {});
    ~FileLock();
    FileLock(const FileLock&) = delete;
    FileLock& operator=(const FileLock&) = delete;

private:
    int _file = -1;
};

}  // namespace eng
