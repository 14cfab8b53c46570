#include "engine/storage/FileLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>

#include "engine/core/log/Log.h"

namespace eng {

// A folder that takes no lock takes no save either: opening that will tell.
FileLock::FileLock(const std::string& path) : _file(open(path.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600)) {
    if (_file < 0 || !flock(_file, LOCK_EX | LOCK_NB) || errno != EWOULDBLOCK) return;
    close(_file);
    throw std::runtime_error(Format("the game runs already: {0} is in use", path));
}
FileLock::~FileLock() {
    if (_file >= 0) close(_file);
}

}  // namespace eng
