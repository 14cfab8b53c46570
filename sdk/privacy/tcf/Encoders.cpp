/*
 * Turns base64url characters into a text of "0" and "1" and reads numbers, times, strings and id
 * lists from such texts. The decoders check their input's digits before converting it, and mostly
 * share ToNumber for the arithmetic. Cut is the bounds check for pieces inside a text, and reports
 * a short text by an exception. For range lists, Measure finds the length and Decode yields the
 * ids, so both have to agree on the layout.
 */
#include "sdk/privacy/tcf/Encoders.h"

#include "sdk/privacy/tcf/Exceptions.h"

namespace Gpp::Encoder {

// Throws when the caller's own condition fails or a character other than 0 and 1 occurs. An empty
// text passes unless the condition excludes it.
static void Check(std::string_view bits, const char* kind, bool good = true) {
    if (good && bits.find_first_not_of("01") == bits.npos) return;
    throw DecodingException(std::string("Undecodable ") + kind + " '" + std::string(bits) + "'");
}
std::string_view Cut(std::string_view bits, size_t from, size_t count) {
    // Compared by subtraction, because from + count could wrap around for a huge count.
    if (from > bits.size() || count > bits.size() - from) throw std::out_of_range("the text ends too early");
    return bits.substr(from, count);
}

std::string DecodeBase64Url(std::string_view text) {
    constexpr std::string_view kAlphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_";
    std::string bits;
    bits.reserve(text.size() * 6);
    for (char c : text) {
        size_t value = kAlphabet.find(c);
        if (value == kAlphabet.npos) throw DecodingException("Undecodable Base64URL string");
        // Highest bit first: "E" is at index 4 and gives "000100".
        for (int bit = 5; bit >= 0; --bit) bits += value >> bit & 1 ? '1' : '0';
    }
    return bits;
}

std::string FixedIntegerEncoder::Encode(int value, int bitStringLength) {
    std::string bits;
    // Builds the digits from the lowest bit up, without leading zeros: 5 gives "101", which is
    // padded to "000101" for six bits. Zero gives no digits and so becomes padding alone.
    for (int rest = value; rest > 0; rest >>= 1) bits.insert(bits.begin(), rest & 1 ? '1' : '0');
    if (int(bits.size()) > bitStringLength)
        throw EncodingException("Numeric value '" + std::to_string(value) +
                                "' is too large for a bit string length of '" +
                                std::to_string(bitStringLength) + "'");
    return std::string(size_t(bitStringLength) - bits.size(), '0') + bits;
}
// Any character but "1" counts as 0, so callers check the digits first.
static int64_t ToNumber(std::string_view bits) {
    uint64_t value = 0;
    for (char bit : bits) value = value << 1 | uint64_t(bit == '1');
    return int64_t(value);
}
int FixedIntegerEncoder::Decode(std::string_view bits) {
    Check(bits, "FixedInteger");
    return int(ToNumber(bits));
}
int64_t FixedLongEncoder::Decode(std::string_view bits) {
    Check(bits, "FixedLong");
    return ToNumber(bits);
}
bool BooleanEncoder::Decode(std::string_view bits) {
    Check(bits, "Boolean", bits == "0" || bits == "1");
    return bits == "1";
}
double DatetimeEncoder::Decode(std::string_view bits) {
    Check(bits, "Datetime", bits.size() == 36);
    // The number counts tenths of a second, so 15 becomes 1.5.
    return double(ToNumber(bits)) / 10;
}
std::string FixedStringEncoder::Decode(std::string_view bits) {
    Check(bits, "FixedString", bits.size() % 6 == 0);
    std::string text;
    for (size_t i = 0; i < bits.size(); i += 6) {
        int value = int(ToNumber(bits.substr(i, 6)));
        // 0 is "A" and 63 is a space, so "000100001101" holds 4 and 13 and reads "EN".
        text += value == 63 ? ' ' : char(65 + value);
    }
    // Padding spaces are trimmed at both ends; a text of nothing but spaces becomes empty.
    size_t begin = text.find_first_not_of(' ');
    return begin == text.npos ? "" : text.substr(begin, text.find_last_not_of(' ') - begin + 1);
}
std::vector<bool> FixedBitfieldEncoder::Decode(std::string_view bits) {
    Check(bits, "FixedBitfield");
    std::vector<bool> values;
    for (char bit : bits) values.push_back(bit == '1');
    return values;
}

size_t FixedIntegerRangeEncoder::Measure(std::string_view bits, size_t from) {
    int count = FixedIntegerEncoder::Decode(Cut(bits, from, 12));
    size_t at = from + 12;
    // A range takes a flag and two 16-bit ids, 33 bits; a single id takes a flag and one id, 17
    // bits.
    for (int i = 0; i < count; ++i) at += Cut(bits, at, 1) == "1" ? 33 : 17;
    return at - from;
}
std::vector<int> FixedIntegerRangeEncoder::Decode(std::string_view bits) {
    Check(bits, "FixedIntegerRange", bits.size() >= 12);
    std::vector<int> ids;
    int count = int(ToNumber(bits.substr(0, 12)));
    size_t at = 12;
    for (int i = 0; i < count; ++i) {
        bool isRange = Cut(bits, at, 1) == "1";
        int first = int(ToNumber(Cut(bits, at + 1, 16))),
            last = isRange ? int(ToNumber(Cut(bits, at + 17, 16))) : first;
        // Checked before the ids are added: a 12-bit count allows 4095 ranges of up to 65536 ids,
        // about 268 million. Exactly kMostIds still passes. A range whose last id is below its
        // first adds nothing.
        if (last >= first && ids.size() + size_t(last - first) >= kMostIds)
            throw DecodingException("Too many ids");
        for (int id = first; id <= last; ++id) ids.push_back(id);
        at += isRange ? 33 : 17;
    }
    return ids;
}
std::vector<int> OptimizedFixedRangeEncoder::Decode(std::string_view bits) {
    Check(bits, "FixedIntegerRange", bits.size() >= 12);
    // Cut also makes sure that there are 17 bits, so the substr below stays within the text. The
    // highest id in the first 16 bits isn't needed here, as the piece's length already reflects
    // it.
    bool isRange = Cut(bits, 16, 1) == "1";
    std::string_view rest = bits.substr(17);
    if (isRange) return FixedIntegerRangeEncoder::Decode(rest);
    std::vector<int> ids;
    for (size_t i = 0; i < rest.size(); ++i)
        if (rest[i] == '1') ids.push_back(int(i) + 1);
    return ids;
}

}  // namespace Gpp::Encoder
