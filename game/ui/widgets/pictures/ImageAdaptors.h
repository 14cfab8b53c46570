// Pictures that keep their shape.
#pragma once
#include "engine/ui/pictures/Image.h"

// For textures; the shape's ratio never exceeds 1.
class ImageAdaptor : public Component {
    COMPONENT(ImageAdaptor, Component)
public:
    Ref<RawImage> View;

    void SetImage(Ref<Texture> texture);  // none: nothing is seen
};

// For sprites; the ratio is never below 1.
class ImageAdaptorSprite : public Component {
    COMPONENT(ImageAdaptorSprite, Component)
public:
    Ref<Image> View;
    bool Enabled = true;  // else the shape stays as it is

    void SetSprite(Ref<Sprite> sprite);
};
