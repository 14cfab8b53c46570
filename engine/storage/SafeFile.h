// Files that a player must never lose.
#pragma once
#include <optional>
#include <string>

namespace eng {

// Such a file is replaced as a whole: the new text is written beside the old one, which stays as
// "PATH.backup". Whenever the program or the machine stops, one of them is complete, and a checksum tells.
class SafeFile {
public:
    // Gives the text last written; nothing when there is none yet. What is broken is put aside as
    // "PATH.broken", "PATH.broken2" and so on, and the backup takes its place; the log tells. False when the
    // file may not be read: then it must not be written either.
    static bool Read(const std::string& path, std::optional<std::string>& text);

    // Hands a text to the disk, which takes it while the game goes on; a newer text takes the place of one
    // that still waits. False when this file could not be written the last time: then the log told.
    static bool Write(const std::string& path, std::string text);
    // Why this file could not be read or written the last time, in the system's words; empty when it could.
    static std::string FaultOf(const std::string& path);
    // Waits until all is on the disk. False when the disk refused something; the next Write or Settle tries
    // again.
    static bool Settle();

    static bool WriteNow(const std::string& path, const std::string& text);
};

}  // namespace eng
