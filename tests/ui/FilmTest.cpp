#include "game/ui/widgets/pictures/ImageVideo.h"
#include "tests/engine/ui/UiTest.h"

namespace {

class FilmTest : public UiTest {
protected:
    ImageVideo& Play(const char* clip) {
        Show(std::string("+ Screen\n  UiRect\n  Canvas\n  + Film\n    UiRect\n    ImageVideo _videoClip=") +
             clip +
             " Viewport=View Preview=Still\n"
             "    ImageVideoEvent TargetImage=this Progress=0.5 Single=false\n"
             "      Event -> /Witness.Hear(half)\n"
             "    + Still\n      UiRect\n      Image\n    + View\n      UiRect\n      RawImage\n");
        return At<ImageVideo>("Screen/Film");
    }
    bool IsStill() { return World::FindObject("Screen/Film/Still")->ActiveSelf(); }
};

TEST_F(FilmTest, ItLoopsWithoutAGap) {
    ImageVideo& film = Play("dev/workshop/film_clip");
    EXPECT_TRUE(IsStill());
    ASSERT_TRUE(StepUntil([&] { return film.Player->Frame() >= 0; }, 5));
    EXPECT_FALSE(IsStill());
    int64_t count = film.Player->FrameCount();
    double longest = 0, last = Time::Real;
    int64_t frame = film.Player->Frame();
    int begun = 0;
    for (double end = Time::Real + 7; Time::Real < end; Step(1 / 60.)) {  // over twice the film
        if (film.Player->Frame() == frame) continue;
        begun += film.Player->Frame() < frame;
        frame = film.Player->Frame();
        longest = std::max(longest, Time::Real - last);
        last = Time::Real;
    }
    EXPECT_EQ(count, 90);
    EXPECT_EQ(begun, 2);
    EXPECT_LT(longest, 0.1);
    EXPECT_EQ(Heard(), "half half");
}

TEST_F(FilmTest, OneThatIsChosenBeforeItsPageOpensPlaysThere) {
    SceneObject& page = Place("+ Page off\n  ImageVideo Viewport=View\n  + View\n    RawImage");
    auto& film = *page.GetComponent<ImageVideo>();
    film.SetVideo(Content::Find<VideoClip>("dev/workshop/film_clip"));
    page.SetActive(true);
    EXPECT_TRUE(StepUntil([&] { return film.Player->Frame() > 0; }, 5));
}

TEST_F(FilmTest, OneThatCantBePlayedLeavesTheStillPicture) {
    Content::SetFile("broken.webm", "this is no film");
    Content::SetFile("broken.asset", "VideoClip File=\"broken.webm\"");
    Play("broken");
    Step(1);
    EXPECT_TRUE(IsStill());
    std::string log = Logged();
    EXPECT_NE(log.find("broken.webm can't be played: it is no film"), std::string::npos) << log;
    EXPECT_EQ(std::count(log.begin(), log.end(), '\n'), 1);
}

}  // namespace
