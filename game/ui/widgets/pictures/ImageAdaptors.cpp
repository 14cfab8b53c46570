/*
 * Puts a texture or sprite into its view, hides the view when there is none, and hands the
 * picture's proportions to a KeepAspect on the same object, if it has one.
 */
#include "game/ui/widgets/pictures/ImageAdaptors.h"

#include "engine/ui/layout/KeepAspect.h"

DESCRIBE(ImageAdaptor) {
    FIELDS(View);
    NEEDS(View);
    METHODS(SetImage);
}
DESCRIBE(ImageAdaptorSprite) {
    FIELDS(View, Enabled);
    NEEDS(View);
}

static void SetRatio(const Component& view, float ratio) {
    if (auto fitter = view.Obj().GetComponent<KeepAspect>()) fitter->Ratio = ratio;
}

void ImageAdaptor::SetImage(Ref<Texture> texture) {
    View->SetEnabled(bool(texture));
    View->Texture = texture;
    if (!texture) return;
    texture->ShownId();  // loads the texture, so that its size is known
    auto [shorter, longer] = std::minmax({float(texture->Width), float(texture->Height)});
    // 200 by 100 and 100 by 200 both give 0.5.
    SetRatio(*View, Divide(shorter, longer, 1));
}

void ImageAdaptorSprite::SetSprite(Ref<Sprite> sprite) {
    View->SetEnabled(bool(sprite));
    View->Sprite = sprite;
    if (!sprite || !Enabled) return;
    Vec2 size = sprite->Size();
    auto [shorter, longer] = std::minmax({size.x, size.y});
    // Here the same two sizes both give 2.
    SetRatio(*View, Divide(longer, shorter, 1));
}
