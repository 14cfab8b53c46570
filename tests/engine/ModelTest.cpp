// A damaged model logs one line that names the file, and its object stays.
#include "engine/assets/Model.h"

#include "tests/Support.h"

namespace {

using ModelTest = GameTest;

// Changes only the first occurrence. A pattern that isn't there fails the test by name and leaves
// the text whole, so a case can't quietly load an undamaged model.
std::string Replaced(std::string text, std::string_view from, std::string_view to) {
    size_t at = text.find(from);
    EXPECT_NE(at, text.npos) << from;
    return at == text.npos ? text : text.replace(at, from.size(), to);
}

TEST_F(ModelTest, DamagedFilesAreNamedAndLeftOut) {
    const std::string whole = *Content::ReadFile("kit/covers/crate.glb");
    std::string noNumbers = whole;
    // In a PNG the letters IEND are followed by four bytes of checksum, so 8 bytes on begins what
    // comes after the embedded picture. Four bytes of 0xFF read as a float are a NaN.
    std::fill(noNumbers.begin() + ptrdiff_t(whole.find("IEND") + 8), noNumbers.end(), '\xFF');
    std::pair<std::string, std::string> cases[] = {
        {whole.substr(0, whole.size() / 2), "it is no complete .glb file"},
        {noNumbers, "a number that is none"},
        {Replaced(whole, "\"count\":640", "\"count\":9e9"), "numbers outside of the file"},
        {Replaced(whole, "\"count\":640", "\"count\":-64"), "-64 is out of reach"},
        {Replaced(whole, "\"VEC3\"", "[1, 2]"), "is no text"},
        {Replaced(whole, "\"nodes\"", "\"nodez\""), "nodes"},
        {Replaced(whole, "\"mesh\":10", "\"mesh\":99"), "node board_09: a node with an unknown mesh"},
        {"", "it has no sensible size"},
    };
    int number = 0;
    for (auto& [file, reason] : cases) {
        // Each case has a name of its own, so that its file and its log line can't be mistaken for
        // those of an earlier case.
        std::string name = Format("broken{0}", ++number);
        Content::SetFile(name + ".glb", file);
        EXPECT_FALSE(Model::Load(name));
        std::string logged = Logged();
        EXPECT_TRUE(logged.starts_with(name + ".glb: ") && logged.find(reason) != logged.npos) << logged;
    }
}

}  // namespace
