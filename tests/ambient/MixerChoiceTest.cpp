// Sounds that the player switches off are silent at once, and from the start of the next run.
#include "engine/audio/AudioMixer.h"
#include "tests/engine/ui/UiTest.h"

namespace {

class MixerChoiceTest : public UiTest {};

TEST_F(MixerChoiceTest, IsKept) {
    Show(R"(
+ Options
  UiRect
  Canvas
  + Music
    UiRect Size=[100 100]
    Image
    Toggle
    MixerChoice Key=hears_music Mixers=[sounds/music] Toggle=this
)");
    Ref<AudioMixer> music = Content::Find<AudioMixer>("sounds/music");
    EXPECT_FALSE(music->IsSilent);
    Tap(Middle("Options/Music"));
    EXPECT_TRUE(music->IsSilent);

    music->IsSilent = false;
    Place("+ Level\n  MixerChoice Key=hears_music Mixers=[sounds/music]");
    EXPECT_TRUE(music->IsSilent);
    Tap(Middle("Options/Music"));
    EXPECT_FALSE(music->IsSilent);
}

}  // namespace
