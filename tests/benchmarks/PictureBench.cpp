// What the picture of a street costs where no graphics processor helps: milliseconds of processor time on one
// core, whole and without some of its parts.
//     PictureBench [SCENE] [WxH] [low|high] [CONTENT FOLDER]
#include <cstdio>
#include <cstdlib>
#include <ctime>

#include "engine/content/Scenes.h"
#include "engine/core/threads/Worker.h"
#include "engine/render/Drawable.h"
#include "engine/render/gl/GlContext.h"
#include "engine/render/gl/Renderer.h"
#include "engine/render/gl/UiRenderer.h"
#include "engine/ui/Ui.h"

using namespace eng;

static double Now() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

int main(int count, char** arguments) {
    auto argument = [&](int i, const char* otherwise) { return count > i ? arguments[i] : otherwise; };
    setenv("LP_NUM_THREADS", "0", 0);
    int width = 640, height = 360;
    std::sscanf(argument(2, "640x360"), "%dx%d", &width, &height);
    bool isLow = std::string_view(argument(3, "low")) == "low";
    Content::SetFolder(argument(4, "content"));
    auto context = GlContext::OpenOffscreen();
    Ui::SetScreen({float(width), float(height)});
    if (!Scenes::LoadNow(argument(1, "1 Tutorial"))) return 1;
    Frame frame;
    for (int i = 0; i < 70; ++i) World::Step(1 / 60.f), Drawable::Fill(frame);  // what stands is known to

    auto measure = [&](const char* what, Quality quality, auto change) {
        Renderer renderer(context->IsEs, true, width, height, quality);
        std::vector<double> times;
        for (int i = 0; i < 8; ++i) {  // simpler forms of the meshes come from another thread
            renderer.Draw(frame);
            Worker::Do([] {}).wait();
        }
        for (int i = 0; i < 24; ++i) {
            Drawable::Fill(frame);
            change(frame);
            glFinish();
            double start = Now();
            renderer.Draw(frame);
            glFinish();
            times.push_back(Now() - start);
        }
        // The coarse shadow map is drawn in every fourth frame: the mean of the quicker half of four
        // together.
        std::vector<double> fours;
        for (size_t i = 4; i + 3 < times.size(); i += 4)
            fours.push_back((times[i] + times[i + 1] + times[i + 2] + times[i + 3]) / 4);
        std::sort(fours.begin(), fours.end());
        std::printf("%-22s %6.1f\n", what, fours[fours.size() / 4]);
    };
    std::printf("%dx%d, milliseconds\n", width, height);
    Quality quality = isLow ? Quality::Low() : Quality();
    quality.Samples = 1;  // as the display draws there
    auto nothing = [](Frame&) {};
    measure("whole", quality, nothing);
    Quality plain = quality;
    plain.ShadowSize = 0;
    measure("no shadows", plain, nothing);
    measure("no dust, no lines", quality, [](Frame& f) {
        f.Billboards.clear();
        f.Lines.clear();
    });
    measure("no people", quality,
            [](Frame& f) { std::erase_if(f.Items, [](auto& i) { return i.FirstBone >= 0; }); });
    measure("no scenery", quality,
            [](Frame& f) { std::erase_if(f.Items, [](auto& i) { return i.FirstBone < 0; }); });
    measure("only the sky", quality, [](Frame& f) {
        f.Items.clear();
        f.Billboards.clear();
        f.Lines.clear();
    });
    quality.Scale = 0.02f;
    measure("hardly any pixels", quality, nothing);
    size_t triangles = 0;
    for (const DrawItem& item : frame.Items) triangles += item.Mesh ? item.Mesh->Indices.size() / 3 : 0;
    std::printf("%zu items with %zu triangles, %zu spots\n", frame.Items.size(), triangles,
                frame.Billboards.size());
    World::Clear();
}
