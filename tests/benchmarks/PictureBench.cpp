// The cost of drawing a street without a graphics processor: milliseconds of processor time on one core, for
// the whole picture and with some parts left out.
//     PictureBench [SCENE] [WxH] [low|high] [CONTENT FOLDER]
#include <cstdio>
#include <cstdlib>

#include "engine/content/Scenes.h"
#include "engine/core/threads/Worker.h"
#include "engine/engine.h"
#include "engine/render/Drawable.h"
#include "engine/render/gl/GlContext.h"
#include "engine/render/gl/Renderer.h"
#include "engine/render/gl/UiRenderer.h"
#include "engine/ui/Ui.h"
#include "game/player/health/PlayerHealth.h"
#include "tests/benchmarks/CpuTime.h"

namespace {

// Times four frames together, as every fourth draws the coarse shadow map; the mean of the quicker half.
double QuickMean(const std::vector<double>& times) {
    std::vector<double> fours;
    for (size_t i = 4; i + 3 < times.size(); i += 4)
        fours.push_back((times[i] + times[i + 1] + times[i + 2] + times[i + 3]) / 4);
    std::sort(fours.begin(), fours.end());
    return fours[fours.size() / 4];
}

struct Street {
    bool IsEs = false;
    int Width = 640, Height = 360;
    Frame Seen;

    void Measure(
        const char* what, const Quality& quality, void (*change)(Frame&) = [](Frame&) {}) {
        Renderer renderer(IsEs, true, Width, Height, quality);
        for (int i = 0; i < 8; ++i) {  // another thread makes the simplified meshes
            renderer.Draw(Seen);
            Worker::Do([] {}).wait();
        }
        std::vector<double> times;
        for (int i = 0; i < 24; ++i) {
            Drawable::Fill(Seen);
            change(Seen);
            glFinish();
            double start = CpuTime();
            renderer.Draw(Seen);
            glFinish();
            times.push_back(CpuTime() - start);
        }
        std::printf("%-22s %6.1f\n", what, QuickMean(times));
    }
    void MeasureParts(Quality);
};

void Street::MeasureParts(Quality quality) {
    quality.Samples = 1;  // as when the game draws in software
    Measure("whole", quality);
    Quality plain = quality;
    plain.ShadowSize = 0;
    Measure("no shadows", plain);
    Measure("no dust, no lines", quality, [](Frame& frame) {
        frame.Billboards.clear();
        frame.Lines.clear();
    });
    Measure("no people", quality, [](Frame& frame) {
        std::erase_if(frame.Items, [](const DrawItem& item) { return item.FirstBone >= 0; });
    });
    Measure("no scenery", quality, [](Frame& frame) {
        std::erase_if(frame.Items, [](const DrawItem& item) { return item.FirstBone < 0; });
    });
    Measure("only the sky", quality, [](Frame& frame) {
        frame.Items.clear();
        frame.Billboards.clear();
        frame.Lines.clear();
    });
    quality.Scale = 0.02f;
    Measure("hardly any pixels", quality);
}

}  // namespace

int main(int count, char** arguments) {
    auto argument = [&](int i, const char* otherwise) { return count > i ? arguments[i] : otherwise; };
    setenv("LP_NUM_THREADS", "0", 0);
    Street street;
    std::sscanf(argument(2, "640x360"), "%dx%d", &street.Width, &street.Height);
    bool isLow = std::string_view(argument(3, "low")) == "low";
    Content::SetFolder(argument(4, "content"));
    auto context = GlContext::OpenOffscreen();
    street.IsEs = context->IsEs;
    Ui::SetScreen({float(street.Width), float(street.Height)});
    if (!Scenes::LoadNow(argument(1, "1 Tutorial"))) return 1;
    for (const Ref<PlayerHealth>& unhurt : World::FindAll<PlayerHealth>()) {  // or his pain is drawn too
        unhurt->MaxHealth = 100;
        unhurt->SetHealth(100);
    }
    for (int i = 0; i < 70; ++i) {  // until objects that stand still are known to
        World::Step(1 / 60.f);
        Drawable::Fill(street.Seen);
    }
    std::printf("%dx%d, milliseconds\n", street.Width, street.Height);
    street.MeasureParts(isLow ? Quality::Low() : Quality());
    size_t triangles = 0;
    for (const DrawItem& item : street.Seen.Items) triangles += item.Mesh ? item.Mesh->Indices.size() / 3 : 0;
    std::printf("%zu items with %zu triangles, %zu spots\n", street.Seen.Items.size(), triangles,
                street.Seen.Billboards.size());
    World::Clear();
}
