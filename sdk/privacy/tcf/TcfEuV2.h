// A consent string: what the player allowed, as consent forms store it on the machine. Nothing is decoded
// before the first query, and then only the segments that are asked for.
//     TcfEuV2 consent(text);
//     consent.GetPurposeConsents()[0]     // may information be kept and read on this machine?
#pragma once
#include <array>

#include "sdk/privacy/tcf/EncodableFields.h"
#include "sdk/privacy/tcf/Exceptions.h"

namespace Gpp::Encoder::Section {

class TcfEuV2 {
public:
    static constexpr int ID = 2, Version = 2;
    static constexpr const char* Name = "tcfeuv2";

    explicit TcfEuV2(std::string encodedString = "") : _encodedString(std::move(encodedString)) {}
    void Decode(std::string encodedString) { *this = TcfEuV2(std::move(encodedString)); }

    // Both throw the exceptions in Exceptions.h, such as DecodingException for an unreadable text.
    const FieldValue& GetFieldValue(std::string_view fieldName);
    const std::vector<bool>& GetPurposeConsents();  // 24; the first is purpose 1

private:
    struct Segment {
        const char* ClassName;
        EncodableBitStringFields Fields;
        std::string Text;  // waits to be decoded
    };
    enum Kinds { Core, PublisherPurposes, VendorsAllowed, VendorsDisclosed };
    using Segments = std::array<Segment, 4>;
    static Segments MakeSegments();
    static Segments DecodeSection(const std::string&);
    static void DecodeSegment(Segment&);

    std::string _encodedString;
    std::unique_ptr<Segments> _segments;  // null before the first query
};

}  // namespace Gpp::Encoder::Section
