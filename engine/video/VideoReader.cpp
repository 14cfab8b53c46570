#include "engine/video/VideoReader.h"

#include <dlfcn.h>

namespace eng {

// The film decoder brings seventy libraries along. Most runs show no film and start faster without them.
std::unique_ptr<VideoReader> VideoReader::Open(std::string bytes, std::string& error) {
    using OpenFilm = VideoReader*(std::string & bytes, std::string & error);
    static void* const library = dlopen("libfilms.so", RTLD_NOW);  // stays to the program's end
    auto* open = library ? reinterpret_cast<OpenFilm*>(dlsym(library, "OpenFilm")) : nullptr;
    if (open) return std::unique_ptr<VideoReader>(open(bytes, error));
    error = "films can't be decoded here: libfilms.so is missing beside the program";
    return nullptr;
}

}  // namespace eng
