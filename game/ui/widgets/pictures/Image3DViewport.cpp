/*
 * Gives a camera a texture to draw into and shows that texture in the page's picture. Enabling the
 * viewport detaches the content from the page and puts it at ContentPosition; from then on the
 * content checks its owner each frame. Rebuild replaces the texture and raises UpdateTextureEvent,
 * through which the reprojectors fetch the new one.
 */
#include "game/ui/widgets/pictures/Image3DViewport.h"

#include <cmath>

#include "engine/program/App.h"

DESCRIBE(Image3DViewport) {
    FIELDS(Viewport, Resolution, HeightByViewportAspect, RenderSource, ContentRoot, ContentPosition,
           UpdateTextureEvent);
    NEEDS(Viewport, RenderSource, ContentRoot);
    METHODS(Rebuild, ReleaseTexture);
}
DESCRIBE(Image3DViewportContent) {
    FIELDS(Owner, ContentRoot, ContentObject);
    NEEDS(Owner);
    METHODS(Join, SetContent);
}
DESCRIBE(Image3DReprojectorViewport) {
    FIELDS(Source, Viewport);
    NEEDS(Source, Viewport);
}

// ---- The picture
void Image3DViewport::Rebuild() {
    int width = int(Resolution.x), height = int(Resolution.y);
    if (HeightByViewportAspect) {
        Vec2 size = Viewport->Obj().GetComponent<UiRect>()->Size();
        // A width of 256 on a 400 by 300 picture gives a height of 192. A picture without width
        // gives 0, and no texture is made.
        height = size.x > 0 ? int(std::nearbyint(float(width) * size.y / size.x)) : 0;
    }
    ReleaseTexture();
    if (width <= 0 || height <= 0) return;
    _texture = std::make_unique<Texture>();
    _texture->Width = width;
    _texture->Height = height;
    RenderSource->Target = _texture.get();
    Viewport->Texture = _texture.get();
    UpdateTextureEvent.Invoke();
}
void Image3DViewport::ReleaseTexture() {
    // The camera lets go of the texture before it is destroyed.
    if (RenderSource) RenderSource->Target = nullptr;
    _texture.reset();
}

// ---- Setup
void Image3DViewport::OnEnabled() {
    _quality = App::QualityLevel();
    SceneObject& content = ContentRoot->Obj();
    content.SetParentKeepingWorld(nullptr);
    content.SetActive(true);
    content.SetPosition(ContentPosition);
}
void Image3DViewport::OnFrame() {
    // Stores the new level and hands back the old one, so each change is reported once.
    int before = std::exchange(_quality, App::QualityLevel());
    if (before != _quality) OnQualityChanged(before, _quality);
}
void Image3DViewport::OnDestroyed() {
    if (RenderSource) RenderSource->SetEnabled(false);
    ReleaseTexture();
}
void Image3DViewport::OnQualityChanged(int, int) {
    StartRoutine(RestartCamera());
}
Routine Image3DViewport::RestartCamera() {
    if (RenderSource) RenderSource->SetEnabled(false);
    co_await NextFrame{};
    // Checked again, as the camera may have gone during the wait.
    if (RenderSource) RenderSource->SetEnabled(true);
}

// ---- The content
void Image3DViewportContent::OnFrame() {
    if (!Owner) return World::Destroy(Obj());
    // Once detached, the content isn't switched off along with its owner, so it moves back under
    // it. The parent check keeps this from repeating.
    if (!Owner->Obj().Active() && Obj().Parent() != &Owner->Obj()) Join();
}
void Image3DViewportContent::Join() {
    Obj().SetParentKeepingWorld(&Owner->Obj());
}
void Image3DViewportContent::SetContent(Ref<SceneObject> content, bool insantiate,
                                        bool deletePreviousContent) {
    if (ContentObject && deletePreviousContent) World::Destroy(*ContentObject);
    // With insantiate the given object is only a source for a copy; otherwise that very object is
    // held and keeps its parent.
    if (insantiate) {
        if (!content) return;
        content = &World::Copy(*content, ContentRoot ? ContentRoot.Get() : &Obj());
    }
    ContentObject = content;
    if (!content) return;
    content->SetLocalPosition({});
    content->SetLocalRotation({});
}

// ---- The copy
void Image3DReprojectorViewport::OnEnabled() {
    Source->UpdateTextureEvent.Add(this, &Image3DReprojectorViewport::Show);
    // The texture may already have been built before this subscription, hence the direct call to
    // Show as well.
    Show();
}
void Image3DReprojectorViewport::OnDisabled() {
    if (Source) Source->UpdateTextureEvent.Remove(this, &Image3DReprojectorViewport::Show);
}
