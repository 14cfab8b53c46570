// Tells whether bytes are the same as before.
#pragma once
#include <cstddef>
#include <cstdint>
#include <cstdio>
#include <string>

namespace eng {

class Checksum {  // FNV-1a, 64 bits
public:
    void Add(const void* data, size_t size) {
        for (size_t i = 0; i < size; ++i)
            _sum = (_sum ^ static_cast<const unsigned char*>(data)[i]) * 0x100000001B3;
    }
    bool operator==(const Checksum&) const = default;
    std::string Text() const {  // 16 digits
        char text[17];
        std::snprintf(text, sizeof text, "%016llx", static_cast<unsigned long long>(_sum));
        return text;
    }

private:
    uint64_t _sum = 0xCBF29CE484222325;
};

}  // namespace eng
