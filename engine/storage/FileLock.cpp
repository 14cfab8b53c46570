#include "engine/storage/FileLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <thread>

#include "engine/core/log/Log.h"

namespace eng {

// If the lock file can't be opened, the save can't be either, and opening the save reports why.
FileLock::FileLock(const std::string& path, std::chrono::milliseconds patience)
    : _file(open(path.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600)) {
    using Clock = std::chrono::steady_clock;
    for (auto end = Clock::now() + patience;; std::this_thread::sleep_for(std::chrono::milliseconds(20))) {
        if (_file < 0 || !flock(_file, LOCK_EX | LOCK_NB) || errno != EWOULDBLOCK) return;
        if (Clock::now() >= end) break;
    }
    close(_file);
    throw std::runtime_error(Format("the game runs already: {0} is in use", path));
}
FileLock::~FileLock() {
    if (_file >= 0) close(_file);
}

}  // namespace eng
