// What each picture of a film costs the main thread. The decoder runs on another thread.
//     VideoBench [FILM.webm]
#include <chrono>
#include <cstdio>
#include <fstream>
#include <sstream>
#include <thread>

#include "engine/content/Scenes.h"
#include "engine/engine.h"
#include "engine/render/Display.h"
#include "engine/ui/pictures/Image.h"
#include "engine/video/VideoPlayer.h"
#include "tests/benchmarks/CpuTime.h"

static double Median(std::vector<double> all) {
    std::sort(all.begin(), all.end());
    return all.empty() ? 0 : all[all.size() / 2];
}

int main(int count, char** arguments) {
    std::string film = count > 1 ? arguments[1] : "content/dev/workshop/film.webm";
    std::stringstream bytes;
    bytes << std::ifstream(film, std::ios::binary).rdbuf();
    Content::SetFile("bench/film.webm", bytes.str());
    Content::SetFile("bench/clip.asset", "VideoClip File=\"bench/film.webm\"");
    Content::SetFile("scenes/Film.scene",
                     "+ Screen\n  UiRect\n  Canvas\n  VideoPlayer Clip=bench/clip\n"
                     "  + View\n    UiRect Dock=Fill\n    RawImage\n");
    Display display({.Kind = Display::Kinds::Offscreen, .Width = 1280, .Height = 720});
    if (!Scenes::LoadNow("Film")) return 1;
    VideoPlayer& player = *World::FindObject("Screen")->GetComponent<VideoPlayer>();
    World::FindObject("Screen/View")->GetComponent<RawImage>()->Texture = &player.Picture();
    player.Ended.Add(&player, &VideoPlayer::Play);
    player.Play();

    std::vector<double> with, without;  // frames with a new picture, 30 a second; all others
    for (int frame = 0; frame < 600; ++frame) {
        int64_t before = player.Frame();
        double start = CpuTime();
        World::Step(1 / 60.f);
        double taken = CpuTime() - start;
        if (frame > 60) (player.Frame() == before ? without : with).push_back(taken);
        std::this_thread::sleep_for(std::chrono::milliseconds(8));
    }
    std::printf("%d x %d: %zu pictures, %.2f ms each (a frame with a new one %.2f ms, without %.2f)\n",
                player.Picture().Width, player.Picture().Height, with.size(), Median(with) - Median(without),
                Median(with), Median(without));
    World::Clear();
    return with.empty() ? 1 : 0;
}
