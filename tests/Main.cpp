#include <gtest/gtest.h>
#include <unistd.h>

int main(int count, char** arguments) {
    testing::InitGoogleTest(&count, arguments);
    if (chdir(SOURCE_FOLDER) != 0) return 1;  // the game's content lies below it
    return RUN_ALL_TESTS();
}
