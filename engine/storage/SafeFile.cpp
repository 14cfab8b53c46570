/*
 * Stores texts behind a checksum line and replaces files by renaming, so that a torn file is
 * noticed and its backup used. Write only queues the text; one thread, started by the first Write,
 * takes it out and calls WriteNow without holding the lock. Read goes to the disk on the caller's
 * thread and does not see queued texts, so Settle must come first when a write may be waiting.
 * Faults of reading and writing are kept by path in the same Writer.
 */
#include "engine/storage/SafeFile.h"

#include <fcntl.h>
#include <unistd.h>

#include <cerrno>
#include <condition_variable>
#include <cstdint>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <map>
#include <mutex>
#include <sstream>
#include <thread>

#include "engine/core/Checksum.h"
#include "engine/core/log/Log.h"

namespace eng {
namespace {

constexpr size_t kLargest = 64 << 20;  // bytes; a larger file is not ours
constexpr int kMostPutAside = 20;

// ---- The text with its checksum before it
std::string ChecksumOf(std::string_view text) {
    Checksum sum;
    sum.Add(text.data(), text.size());
    return sum.Text();
}

enum class State { Missing, Refused, Broken, Whole };

State ReadChecked(const std::string& path, std::string& text) {
    std::error_code error;
    // exists is also false when the look itself failed. Only the error tells that apart from a
    // missing file, which may be created.
    if (!std::filesystem::exists(path, error)) return error ? State::Refused : State::Missing;
    std::ifstream file(path, std::ios::binary);
    if (!file || std::filesystem::is_directory(path, error)) return State::Refused;
    std::string checksum;
    if (std::filesystem::file_size(path, error) > kLargest || !std::getline(file, checksum))
        return State::Broken;
    std::stringstream rest;
    rest << file.rdbuf();
    text = std::move(rest).str();
    return ChecksumOf(text) == checksum ? State::Whole : State::Broken;
}

bool PutAside(const std::string& path) {
    std::string aside = path + ".broken";
    // Tries .broken, .broken2 and so on up to .broken20. If all are there, the loop ends with
    // .broken20, and the rename replaces that one.
    for (int i = 2; std::filesystem::exists(aside) && i <= kMostPutAside; ++i)
        aside = Format("{0}.broken{1}", path, i);
    if (std::rename(path.c_str(), aside.c_str())) return false;
    LogError("{0} cannot be read; it is kept as {1}", path, aside);
    return true;
}

// ---- Writing beside the game
class Writer {
public:
    bool Add(const std::string& path, std::string text) {
        std::lock_guard guard(_lock);
        if (!_thread.joinable()) _thread = std::thread([this] { Work(); });
        File& file = _files[path];
        file.Text = std::move(text);
        file.IsTried = false;
        _changed.notify_all();
        // This is the fault of the last finished attempt, not of the text just added.
        return file.Fault.empty();
    }
    std::string FaultOf(const std::string& path) {
        std::lock_guard guard(_lock);
        auto file = _files.find(path);
        return file == _files.end() ? "" : file->second.Fault;
    }
    void SetFault(const std::string& path, std::string fault) {
        std::lock_guard guard(_lock);
        _files[path].Fault = std::move(fault);
    }
    bool Settle() {
        std::unique_lock guard(_lock);
        // Gives failed texts one more try.
        for (auto& [path, file] : _files) file.IsTried = false;
        _changed.notify_all();
        // While a text is being written it is no longer in its entry, so Next alone would call the
        // work done too early.
        _changed.wait(guard, [this] { return !_isWriting && !Next(); });
        for (auto& [path, file] : _files)
            if (file.Text) return false;
        return true;
    }

private:
    struct File {
        std::optional<std::string> Text;  // not on the disk yet
        bool IsTried = false;             // the write failed; the next call tries again
        std::string Fault;
    };

    File* Next() {
        for (auto& [path, file] : _files)
            if (file.Text && !file.IsTried) return &file;
        return nullptr;
    }
    void Work() {
        std::unique_lock guard(_lock);
        for (;;) {
            _changed.wait(guard, [this] { return Next(); });
            // Add may insert entries while the lock is released; a map's iterators stay valid
            // then.
            for (auto& [path, file] : _files) {
                if (!file.Text || file.IsTried) continue;
                std::string text = *std::exchange(file.Text, {});
                _isWriting = true;
                guard.unlock();
                bool good = SafeFile::WriteNow(path, text);
                // errno is read at once, before another call can change it.
                std::string fault = good ? "" : std::strerror(errno);
                guard.lock();
                _isWriting = false;
                if (!good && file.Fault.empty()) LogError("{0} cannot be written: {1}", path, fault);
                file.Fault = std::move(fault);
                // A text that arrived during the write is newer, so the failed one is put back
                // only if the place is still empty.
                if (good || file.Text) continue;
                file.Text = std::move(text);
                file.IsTried = true;
            }
            _changed.notify_all();
        }
    }

    std::mutex _lock;
    std::condition_variable _changed;
    std::map<std::string, File> _files;  // never removed: the thread uses entries without the lock
    bool _isWriting = false;
    std::thread _thread;
};

Writer& TheWriter() {  // never destroyed: its thread lives as long as the program
    static Writer& writer = *[] {
        // Write returns before the text is on the disk; without this, a normal exit could lose the
        // last one.
        std::atexit([] { SafeFile::Settle(); });
        return new Writer;
    }();
    return writer;
}

bool WriteWhole(const std::string& path, std::string_view checksum, std::string_view text) {
    int file = open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (file < 0) return false;
    std::string all;
    all.reserve(checksum.size() + 1 + text.size());
    all.append(checksum).append("\n").append(text);
    size_t done = 0;
    while (done < all.size()) {
        ssize_t count = write(file, all.data() + done, all.size() - done);
        if (count < 0 && errno == EINTR) continue;
        if (count <= 0) break;
        done += size_t(count);
    }
    // The bytes must be on the disk before a rename gives them the real name.
    bool good = done == all.size() && !fsync(file);
    return !close(file) && good;
}

void SyncFolder(const std::string& path) {
    // The renames are changes to the folder, which needs its own fsync to keep them through a
    // power cut.
    std::string folder = std::filesystem::path(path).parent_path().string();
    int file = open(folder.empty() ? "." : folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (file < 0) return;
    fsync(file);
    close(file);
}

}  // namespace

bool SafeFile::Read(const std::string& path, std::optional<std::string>& text) {
    std::string found;
    State state = ReadChecked(path, found);
    TheWriter().SetFault(path, "");
    if (state == State::Refused || (state == State::Broken && !PutAside(path))) {
        std::string fault = access(path.c_str(), R_OK | W_OK) ? std::strerror(errno) : "it is no file";
        LogError("{0} cannot be opened: {1}", path, fault);
        TheWriter().SetFault(path, std::move(fault));
        return false;
    }
    // If the last write was cut short, only the backup may be left, and that is complete.
    if (state != State::Whole && ReadChecked(path + ".backup", found) == State::Whole) {
        if (state == State::Broken) LogWarning("{0} continues with its backup", path);
        state = State::Whole;
    }
    // With neither a file nor a backup, text is left untouched and the result is still true.
    if (state == State::Whole) text = std::move(found);
    return true;
}

bool SafeFile::WriteNow(const std::string& path, const std::string& text) {
    std::string next = path + ".new", backup = path + ".backup";
    if (text.size() >= kLargest - 64) {  // with its checksum it would be too large to read
        errno = EFBIG;
        return false;
    }
    if (!WriteWhole(next, ChecksumOf(text), text)) return false;
    // From here to the next rename no file has the real name, and Read would turn to the backup.
    // ENOENT is fine: a first write has nothing to keep, and after PutAside the old backup stays.
    if (std::rename(path.c_str(), backup.c_str()) && errno != ENOENT) return false;
    if (std::rename(next.c_str(), path.c_str())) return false;
    SyncFolder(path);
    return true;
}

bool SafeFile::Write(const std::string& path, std::string text) {
    return TheWriter().Add(path, std::move(text));
}
std::string SafeFile::FaultOf(const std::string& path) {
    return TheWriter().FaultOf(path);
}
bool SafeFile::Settle() {
    return TheWriter().Settle();
}

}  // namespace eng
