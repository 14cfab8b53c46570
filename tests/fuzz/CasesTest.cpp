// Inputs that once broke something, and those that the fuzzer starts from.
#include <filesystem>
#include <fstream>
#include <sstream>

#include "tests/Support.h"

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size);

namespace {

using FuzzCasesTest = GameTest;

TEST_F(FuzzCasesTest, NoneBreaksAnythingAnyMore) {
    int count = 0;
    for (auto& entry : std::filesystem::directory_iterator("tests/fuzz/cases")) {
        std::stringstream text;
        text << std::ifstream(entry.path(), std::ios::binary).rdbuf();
        LLVMFuzzerTestOneInput(reinterpret_cast<const uint8_t*>(text.view().data()), text.view().size());
        ++count;
    }
    EXPECT_GT(count, 2);
    Logged();
}

}  // namespace
