// Files that a player must never lose.
#pragma once
#include <optional>
#include <string>

namespace eng {

// Such a file is replaced as a whole: the new text is written beside the old one, which stays as
// "PATH.backup". Whenever the program or the machine stops, one of them is complete; a checksum tells which.
class SafeFile {
public:
    // Gives the text last written, or nothing if there is none yet. A broken file is renamed to
    // "PATH.broken", "PATH.broken2" and so on, and the backup takes its place; this is logged. False when the
    // file can't be read: then it must not be written either.
    static bool Read(const std::string& path, std::optional<std::string>& text);

    // Writes a text in the background; a newer text replaces one that is still waiting. False when the last
    // write of this file failed, which was logged then.
    static bool Write(const std::string& path, std::string text);
    // Why this file could not be read or written the last time, in the system's words; empty when it could.
    static std::string FaultOf(const std::string& path);
    // Waits until everything is written. False when a write failed; the next Write or Settle tries again.
    static bool Settle();

    static bool WriteNow(const std::string& path, const std::string& text);
};

}  // namespace eng
