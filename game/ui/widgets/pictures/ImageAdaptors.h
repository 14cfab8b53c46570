// Pictures that keep their proportions.
#pragma once
#include "engine/ui/pictures/Image.h"

// For textures. The ratio is the shorter side to the longer, so at most 1.
class ImageAdaptor : public Component {
    COMPONENT(ImageAdaptor, Component)
public:
    Ref<RawImage> View;

    void SetImage(Ref<Texture> texture);  // none: hides the picture
};

// For sprites. The ratio is the longer side to the shorter, so at least 1.
class ImageAdaptorSprite : public Component {
    COMPONENT(ImageAdaptorSprite, Component)
public:
    Ref<Image> View;
    bool Enabled = true;  // false: the ratio stays as it is

    void SetSprite(Ref<Sprite> sprite);
};
