// Takes the colours out of the picture.
#pragma once
#include "engine/render/Drawable.h"
#include "engine/render/Material.h"

class GreyScaleEffect : public Drawable {
    COMPONENT(GreyScaleEffect, Drawable)
public:
    Ref<Material> ResourceMaterial;  // its effect reads _Power
    float Power = 0;                 // 1: no colour is left

    void Draw(Frame&) override;

private:
    std::unique_ptr<Material> _material;
};
