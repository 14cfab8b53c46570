// The save as a text that can be pasted elsewhere.
#include "game/dev/console/TextCr.h"
#include "tests/Support.h"

namespace {

TEST(SaveExportTest, OnlyThePassPhraseOpensIt) {
    std::string text = "{\"Revision\": 5, \"\u00e4\"}", export1 = TextCr::EncryptToBase64(text, "word");
    EXPECT_EQ(TextCr::DecryptFromBase64(export1, "word"), text);
    EXPECT_NE(TextCr::EncryptToBase64(text, "word"), export1);
    EXPECT_EQ(TextCr::EncryptToBase64("", "word").size(), 64u);
    EXPECT_EQ(TextCr::DecryptFromBase64("", ""), "");
    auto opens = [&](const std::string& base64, const char* password) {
        try {
            return TextCr::DecryptFromBase64(base64, password) == text;
        } catch (const std::exception&) {
            return false;
        }
    };
    for (const char* wrong : {"", "Word", "word "}) EXPECT_FALSE(opens(export1, wrong)) << wrong;
    for (std::string damaged : {export1.substr(0, 40), export1.substr(1), export1 + "!", std::string("====")})
        EXPECT_FALSE(opens(damaged, "word")) << damaged;
    EXPECT_THROW(TextCr::EncryptToBase64(text, ""), std::invalid_argument);
}

// Encrypted by another program in the same format.
TEST(SaveExportTest, TheFormIsTheAgreedOne) {
    const char* const known = "AAECAwQFBgcICQoLDA0ODxAREhMUFRYXGBkaGxwdHh8NwohcN0SFeSoTAZrV8AyW";
    EXPECT_EQ(TextCr::DecryptFromBase64(known, "kettle"), "Nine wells");
}

}  // namespace
