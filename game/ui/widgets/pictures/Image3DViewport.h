// Shows 3D objects on a page: a separate camera draws them into the page's picture. The objects are far away
// from the rest of the scene, where no other camera sees them.
#pragma once
#include "engine/assets/Texture.h"
#include "engine/render/camera/Camera.h"
#include "engine/ui/pictures/Image.h"

class Image3DViewportContent;

class Image3DViewport : public Component {
    COMPONENT(Image3DViewport, Component)
public:
    Ref<RawImage> Viewport;
    Vec2 Resolution{256, 256};           // pixels
    bool HeightByViewportAspect = true;  // computed from the width and Viewport's proportions
    Ref<Camera> RenderSource;
    Ref<Image3DViewportContent> ContentRoot;
    Vec3 ContentPosition{500, 500, 500};  // in the world
    Hook<> UpdateTextureEvent;            // the texture was replaced

    Ref<Texture> GetTexture() const { return _texture.get(); }
    void Rebuild();
    void ReleaseTexture();
    void OnQualityChanged(int previous, int current);

    void OnEnabled() override;
    void OnStarted() override { Rebuild(); }
    void OnFrame() override;
    void OnDestroyed() override;

private:
    Routine RestartCamera();

    std::unique_ptr<Texture> _texture;
    int _quality = 0;
};

// The objects shown. They are destroyed and switched off with the owner.
class Image3DViewportContent : public Component {
    COMPONENT(Image3DViewportContent, Component)
public:
    Ref<Image3DViewport> Owner;
    Ref<SceneObject> ContentRoot;  // the parent of SetContent's copies; none: this object
    Ref<SceneObject> ContentObject;

    void SetContent(Ref<SceneObject> content, bool insantiate, bool deletePreviousContent);
    void Join();  // moves it back under its owner

    void OnFrame() override;
};

// Shows another viewport's picture a second time.
class Image3DReprojectorViewport : public Component {
    COMPONENT(Image3DReprojectorViewport, Component)
public:
    Ref<Image3DViewport> Source;
    Ref<RawImage> Viewport;

    void Show() { Viewport->Texture = Source->GetTexture(); }

    void OnEnabled() override;
    void OnDisabled() override;
};
