// Ambient occlusion that is cheap enough for phones: computed at a lower resolution and laid over the scene
// before transparent objects are drawn.
#pragma once
#include "engine/render/Drawable.h"

struct AOSettings {
    float Intensity = 1.5f;
    float Radius = 0.5f, Bias = 0.025f;  // metres
    float Power = 1.5f;
    bool UseTwoTapNormal = true;
    bool UseDistanceCutoff = true;
    float MaxDistance = 30, FadeDistance = 5;  // metres; it fades out over the last FadeDistance
};
RECORD(AOSettings, Intensity, Radius, Bias, Power, UseTwoTapNormal, UseDistanceCutoff, MaxDistance,
       FadeDistance)

enum class AOQuality { Off, Low, Medium, High };
ENUM(AOQuality, Off, Low, Medium, High)

class MobileAORenderPass {
public:
    void Setup(AOQuality);
    void Execute(const AOSettings&, Frame&) const;

private:
    AOQuality _quality = AOQuality::Medium;
    int _divider = 2;  // divides the picture's width and height
};

class MobileAOLiteFeature : public Drawable {
    COMPONENT(MobileAOLiteFeature, Drawable)
public:
    AOQuality Quality = AOQuality::Medium;
    AOSettings Settings;

    void Draw(Frame&) override;

private:
    MobileAORenderPass _pass;
};
