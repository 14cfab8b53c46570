/*
 * Builds consent texts bit by bit and checks which fields TcfEuV2 reads from them, or with which
 * chain of errors it refuses them. Number turns a value into a fixed count of bits, Core lines
 * such pieces up in the order the decoder reads them, and Encode packs the bits into text, six to
 * a character. FailureOf runs a text through TcfEuV2 and returns the messages joined by Chain, or
 * "none". The last test sets values on single fields directly, without any text.
 */
#include "sdk/privacy/tcf/TcfEuV2.h"

#include "tests/Support.h"

namespace {

using namespace Gpp::Encoder;
using Section::TcfEuV2;

std::string Encode(std::string bits) {
    constexpr std::string_view kAlphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_";
    // Fills the last group of six with zeros. The default core has 247 bits: (247 + 5) / 6 * 6 =
    // 252, so five zeros are added and 42 characters come out.
    bits.resize((bits.size() + 5) / 6 * 6, '0');
    std::string text;
    for (size_t i = 0; i < bits.size(); i += 6)
        text += kAlphabet[size_t(FixedIntegerEncoder::Decode(bits.substr(i, 6)))];
    return text;
}
std::string Number(int value, int bits) {
    return FixedIntegerEncoder::Encode(value, bits);
}
// A core segment with consent to purposes 1 and 24, up to the publisher's restrictions.
std::string Core(const std::string& vendors = std::string(17, '0')) {
    // Order and widths are the format itself: one bit too many shifts each later field. The 3 and
    // the 4 are letters counted from A = 0, which gives the language DE.
    std::string bits = Number(2, 6) + std::string(72, '0') + Number(7, 12) + Number(1, 12) + Number(0, 6) +
                       Number(3, 6) + Number(4, 6) + Number(9, 12) + Number(2, 6) + "10" +
                       std::string(12, '0');
    bits += "1" + std::string(22, '0') + "1" + std::string(24, '0') + "0" + Number(0, 6) + Number(1, 6);
    // Vendors must bring their own header: 16 bits for the highest id and one bit that picks a bit
    // list or ranges. The 17 zeros therefore name nobody.
    return bits + vendors + std::string(17, '0');
}
// The messages from the outermost failure to its cause.
std::string Chain(const std::exception& error) {
    std::string text = error.what();
    try {
        // Throws the cause if the error carries one, and the handler adds it by recursion. For the
        // innermost error this does nothing, which ends the chain.
        std::rethrow_if_nested(error);
    } catch (const std::exception& cause) {
        return text + " < " + Chain(cause);
    }
    return text;
}
std::string FailureOf(const std::string& text, const char* field = "PurposeConsents") {
    try {
        TcfEuV2(text).GetFieldValue(field);
    } catch (const std::exception& error) {
        return Chain(error);
    }
    return "none";
}

TEST(ConsentStringTest, ReadsEveryKindOfField) {
    // Highest id 5, then 0 for a bit list, then one bit per id: 00101 sets 3 and 5.
    std::string vendors = Number(5, 16) + "0" + "00101";
    // One restriction: purpose 3, type 1, one entry, whose 1 marks a range from 8 to 10. It is
    // read back as three single ids.
    std::string restrictions =
        Number(1, 12) + Number(3, 6) + Number(1, 2) + Number(1, 12) + "1" + Number(8, 16) + Number(10, 16);
    // Type 3 in three bits, 24 consents and 24 legitimate interests, then two custom purposes: 01
    // are their consents, 10 their legitimate interests.
    std::string publisher = Number(3, 3) + "1" + std::string(47, '0') + Number(2, 6) + "0110";
    TcfEuV2 consent(Encode(Core(vendors) + restrictions) + ".." + Encode(publisher));
    auto purposes = consent.GetPurposeConsents();
    ASSERT_EQ(purposes.size(), 24u);
    EXPECT_TRUE(purposes[0] && !purposes[1] && purposes[23]);
    EXPECT_EQ(std::get<std::string>(consent.GetFieldValue("ConsentLanguage")), "DE");
    EXPECT_EQ(std::get<std::vector<int>>(consent.GetFieldValue("VendorConsents")), (std::vector{3, 5}));
    EXPECT_EQ(std::get<std::vector<RangeEntry>>(consent.GetFieldValue("PublisherRestrictions")),
              (std::vector{RangeEntry{3, 1, {8, 9, 10}}}));
    EXPECT_EQ(std::get<std::vector<bool>>(consent.GetFieldValue("PublisherCustomConsents")),
              (std::vector{false, true}));
    EXPECT_EQ(std::get<int>(consent.GetFieldValue("VendorsAllowedSegmentType")), 2);  // not in the text
}

TEST(ConsentStringTest, WhatIsMissingIsRefusedOrLeftOut) {
    // The first three bits of a part give its type. Y is 24, or 011000, so type 3; 5 is 57, or
    // 111001, and a type 7 is refused. A alone holds just the six bits of the version, so Created
    // finds nothing.
    const std::pair<std::string, std::string> cases[] = {
        {"", "none"},
        {"..", "none"},
        {"Yab.IA", "none"},  // no core part: nothing is allowed
        {"CP.5x", "Invalid segment '5x'"},
        {"C=", "Unable to decode TcfEuV2CoreSegment 'C=' < Undecodable Base64URL string"},
        {"A",
         "Unable to decode TcfEuV2CoreSegment 'A' < Unable to decode Created < the text ends too early < the "
         "text ends too early"},
    };
    for (auto& [text, failure] : cases) EXPECT_EQ(FailureOf(text), failure) << text;
    std::string whole = Encode(Core());
    EXPECT_EQ(whole.size(), 42u);
    EXPECT_EQ(FailureOf(whole), "none");  // ends where the restrictions would begin
    // 41 characters hold 246 of the 247 bits, so the last bit of this field is missing.
    EXPECT_NE(FailureOf(whole.substr(0, 41)).find("Unable to decode VendorLegitimateInterests"),
              std::string::npos);
    EXPECT_EQ(FailureOf(whole + ".Y"), "none");
    // After its type Y has three bits left, too few for 24 consents. The failure stays with the
    // fields of that part; the core is still readable.
    EXPECT_NE(FailureOf(whole + ".Y", "PublisherConsents").find("TcfEuV2PublisherPurposesSegment"),
              std::string::npos);
    EXPECT_EQ(FailureOf(whole, "Colour"), "Invalid field: 'Colour'");
}

TEST(ConsentStringTest, AShortTextCannotNameMillionsOfIds) {
    std::string ranges = Number(4095, 12);
    // Each range takes 33 bits but names 65535 ids: about 22,600 characters would ask for 4095 *
    // 65535, some 268 million.
    for (int i = 0; i < 4095; ++i) ranges += "1" + Number(1, 16) + Number(65535, 16);
    EXPECT_NE(FailureOf(Encode(Core(Number(65535, 16) + "1" + ranges))).find("Too many ids"),
              std::string::npos);
}

TEST(ConsentStringTest, AFieldKeepsItsForm) {
    EncodableFlexibleBitfield list(3);
    list.SetValue(std::vector{true});
    EXPECT_EQ(std::get<std::vector<bool>>(list.GetValue()), (std::vector{true, false, false}));
    EncodableOptimizedFixedRange ids;
    ids.Validator = [](const FieldValue& value) { return std::get<std::vector<int>>(value).size() < 3; };
    // The list is sorted and freed of duplicates before the Validator sees it: {5, 3, 5} has three
    // entries and would be refused, {3, 5} passes.
    ids.SetValue(std::vector{5, 3, 5});
    EXPECT_EQ(std::get<std::vector<int>>(ids.GetValue()), (std::vector{3, 5}));
    EXPECT_THROW(ids.SetValue(std::vector{3, 2, 1}), ValidationException);
    // Six bits hold at most 63; a larger value throws instead of losing its top bit.
    EXPECT_THROW(FixedIntegerEncoder::Encode(64, 6), EncodingException);
}

}  // namespace
