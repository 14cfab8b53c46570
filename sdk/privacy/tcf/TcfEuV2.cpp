/*
 * Turns a consent string into named fields that are queried one at a time. MakeSegments lays out
 * the four segments with their default values, DecodeSection splits the text at the dots and hands
 * each part to its segment, and DecodeSegment turns a part into fields when GetFieldValue first
 * needs one of them. A segment whose Text isn't empty still waits for that step; with an empty
 * Text its fields are ready, either decoded or at their defaults.
 */
#include "sdk/privacy/tcf/TcfEuV2.h"

#include "engine/core/time/Clock.h"

namespace Gpp::Encoder::Section {

// Makes a field of type T, hands it over to the fields and returns it, so that a later field can
// refer to it.
template <class T, class... A>
static EncodableField& Put(EncodableBitStringFields& fields, const char* name, A&&... values) {
    return fields.Put(name, std::make_unique<T>(std::forward<A>(values)...));
}

// The fields are in the order of the text.
TcfEuV2::Segments TcfEuV2::MakeSegments() {
    Segments all;
    all[Core].ClassName = "TcfEuV2CoreSegment";
    all[PublisherPurposes].ClassName = "TcfEuV2PublisherPurposesSegment";
    all[VendorsAllowed].ClassName = "TcfEuV2VendorsAllowedSegment";
    all[VendorsDisclosed].ClassName = "TcfEuV2VendorsDisclosedSegment";
    // Read once, so that Created and LastUpdated start out equal.
    double now = eng::Clock::Utc();

    auto& core = all[Core].Fields;
    Put<EncodableFixedInteger>(core, "Version", 6, Version);
    Put<EncodableDatetime>(core, "Created", now);
    Put<EncodableDatetime>(core, "LastUpdated", now);
    Put<EncodableFixedInteger>(core, "CmpId", 12, 0);
    Put<EncodableFixedInteger>(core, "CmpVersion", 12, 0);
    Put<EncodableFixedInteger>(core, "ConsentScreen", 6, 0);
    Put<EncodableFixedString>(core, "ConsentLanguage", 2, "EN");
    Put<EncodableFixedInteger>(core, "VendorListVersion", 12, 0);
    Put<EncodableFixedInteger>(core, "PolicyVersion", 6, 2);
    Put<EncodableBoolean>(core, "IsServiceSpecific", false);
    Put<EncodableBoolean>(core, "UseNonStandardStacks", false);
    Put<EncodableFlexibleBitfield>(core, "SpecialFeatureOptins", 12);
    Put<EncodableFlexibleBitfield>(core, "PurposeConsents", 24);
    Put<EncodableFlexibleBitfield>(core, "PurposeLegitimateInterests", 24);
    Put<EncodableBoolean>(core, "PurposeOneTreatment", false);
    Put<EncodableFixedString>(core, "PublisherCountryCode", 2, "AA");
    Put<EncodableOptimizedFixedRange>(core, "VendorConsents");
    Put<EncodableOptimizedFixedRange>(core, "VendorLegitimateInterests");
    Put<EncodableArrayOfFixedIntegerRanges>(core, "PublisherRestrictions", 6, 2, false);

    auto& publisher = all[PublisherPurposes].Fields;
    Put<EncodableFixedInteger>(publisher, "PublisherPurposesSegmentType", 3, 3);
    Put<EncodableFlexibleBitfield>(publisher, "PublisherConsents", 24);
    Put<EncodableFlexibleBitfield>(publisher, "PublisherLegitimateInterests", 24);
    auto* count = &Put<EncodableFixedInteger>(publisher, "NumCustomPurposes", 6, 0);
    // Both custom bitfields take their length from NumCustomPurposes while they are read, so that
    // field must come before them. The captured pointer leads to the heap object made in Put,
    // which stays in place when the Segments are moved.
    std::function<int()> getCount = [count] { return std::get<int>(count->GetValue()); };
    Put<EncodableFlexibleBitfield>(publisher, "PublisherCustomConsents", getCount);
    Put<EncodableFlexibleBitfield>(publisher, "PublisherCustomLegitimateInterests", getCount);

    Put<EncodableFixedInteger>(all[VendorsAllowed].Fields, "VendorsAllowedSegmentType", 3, 2);
    Put<EncodableOptimizedFixedRange>(all[VendorsAllowed].Fields, "VendorsAllowed");
    Put<EncodableFixedInteger>(all[VendorsDisclosed].Fields, "VendorsDisclosedSegmentType", 3, 1);
    Put<EncodableOptimizedFixedRange>(all[VendorsDisclosed].Fields, "VendorsDisclosed");
    return all;
}

// The first character of a part tells its segment. If a segment comes twice, the later part counts.
TcfEuV2::Segments TcfEuV2::DecodeSection(const std::string& text) {
    // A segment that the text doesn't mention keeps these defaults; for an empty text that is all
    // four.
    Segments all = MakeSegments();
    for (size_t begin = 0; begin < text.size();) {
        // Without another dot, find gives npos and min cuts it to the size; begin then passes the
        // end and the loop stops.
        size_t end = std::min(text.find('.', begin), text.size());
        std::string part = text.substr(begin, end - begin);
        begin = end + 1;
        if (part.empty()) continue;
        char first = part[0];
        // A base64url character holds six bits, and the upper three are the segment type: 'Y' is
        // 24, binary 011 000, and 'f' is 31, binary 011 111, so both mean type 3. The core has no
        // type field; it begins with its six-bit version, and version 2 is written as 'C'.
        bool isPublisher = first == 'Y' || first == 'Z' || (first >= 'a' && first <= 'f');
        if (first >= 'A' && first <= 'H') all[Core].Text = part;
        else if (first >= 'I' && first <= 'P') all[VendorsDisclosed].Text = part;
        else if (first >= 'Q' && first <= 'X') all[VendorsAllowed].Text = part;
        else if (isPublisher) all[PublisherPurposes].Text = part;
        else throw DecodingException("Invalid segment '" + part + "'");
    }
    return all;
}

void TcfEuV2::DecodeSegment(Segment& segment) {
    if (segment.Text.empty()) return;
    try {
        segment.Fields.Decode(DecodeBase64Url(segment.Text));
    } catch (const std::exception&) {
        std::throw_with_nested(DecodingException(std::string("Unable to decode ") + segment.ClassName + " '" +
                                                 segment.Text + "'"));
    }
    // Reached only after a successful decoding. A segment that failed keeps its text, so the next
    // query for it throws again instead of returning half-read fields.
    segment.Text.clear();
}

const FieldValue& TcfEuV2::GetFieldValue(std::string_view fieldName) {
    // If DecodeSection throws, _segments stays null and the next query starts over.
    if (!_segments) _segments = std::make_unique<Segments>(DecodeSection(_encodedString));
    for (Segment& segment : *_segments)
        if (EncodableField* field = segment.Fields.Find(fieldName)) {
            // Only the segment that owns the field is decoded, so a damaged vendor segment doesn't
            // disturb a query for PurposeConsents.
            DecodeSegment(segment);
            return field->GetValue();
        }
    throw InvalidFieldException("Invalid field: '" + std::string(fieldName) + "'");
}
// The reference leads into the decoded segment and ends when Decode replaces the object.
const std::vector<bool>& TcfEuV2::GetPurposeConsents() {
    return std::get<std::vector<bool>>(GetFieldValue("PurposeConsents"));
}

}  // namespace Gpp::Encoder::Section
