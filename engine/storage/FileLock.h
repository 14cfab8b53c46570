// Keeps other copies of the program from the same files. Whatever ends the program frees it.
#pragma once
#include <string>

namespace eng {

class FileLock {
public:
    explicit FileLock(const std::string& path);  // throws when somebody else holds it
    ~FileLock();
    FileLock(const FileLock&) = delete;
    FileLock& operator=(const FileLock&) = delete;

private:
    int _file = -1;
};

}  // namespace eng
