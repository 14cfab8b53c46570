/*
 * Turns a quality level and settings into the frame's occlusion values. Setup must run before
 * Execute, which reads the level and divider it stores; Off leaves the frame untouched.
 */
#include "game/ambient/light/MobileAO.h"

DESCRIBE(MobileAOLiteFeature) {
    FIELDS(Quality, Settings);
}

void MobileAORenderPass::Setup(AOQuality quality) {
    _quality = quality;
    // Low computes a sixteenth of the pixels, the other levels a quarter.
    _divider = quality == AOQuality::Low ? 4 : 2;
}

void MobileAORenderPass::Execute(const AOSettings& settings, Frame& frame) const {
    float end = std::max(settings.MaxDistance, 0.1f);
    // The fade can't be longer than the whole distance: 30 and 5 start it at 25, while 30 and 50
    // start it at 0.
    float fade = std::clamp(settings.FadeDistance, 0.f, end);
    int samples = _quality == AOQuality::Low ? 4 : _quality == AOQuality::High ? 8 : 6;
    frame.Occlusion = {.Divider = _divider,
                       .Samples = samples,
                       .TwoTaps = _quality == AOQuality::Medium && settings.UseTwoTapNormal,
                       .Intensity = settings.Intensity,
                       .Radius = settings.Radius,
                       .Bias = settings.Bias,
                       .Power = settings.Power,
                       .FadeStart = end - fade,
                       .MaxDistance = end,
                       .Fades = fade > 0.001f,
                       .EndsThere = settings.UseDistanceCutoff};
}

void MobileAOLiteFeature::Draw(Frame& frame) {
    if (Quality == AOQuality::Off) return;
    _pass.Setup(Quality);
    _pass.Execute(Settings, frame);
}
