// Shows things of the world on a page: a camera of its own looks at them and draws into the page's picture.
// They stand far from all else, where no other camera sees them.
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
    bool HeightByViewportAspect = true;  // from the width and the shape of Viewport
    Ref<Camera> RenderSource;
    Ref<Image3DViewportContent> ContentRoot;
    Vec3 ContentPosition{500, 500, 500};  // in the world
    Hook<> UpdateTextureEvent;            // there is another texture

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

// What is shown. It goes with its owner, and sleeps with it.
class Image3DViewportContent : public Component {
    COMPONENT(Image3DViewportContent, Component)
public:
    Ref<Image3DViewport> Owner;
    Ref<SceneObject> ContentRoot;  // for what SetContent makes; none: the own object
    Ref<SceneObject> ContentObject;

    void SetContent(Ref<SceneObject> content, bool insantiate, bool deletePreviousContent);
    void Join();  // back under its owner

    void OnFrame() override;
};

// The same picture once more.
class Image3DReprojectorViewport : public Component {
    COMPONENT(Image3DReprojectorViewport, Component)
public:
    Ref<Image3DViewport> Source;
    Ref<RawImage> Viewport;

    void Show() { Viewport->Texture = Source->GetTexture(); }

    void OnEnabled() override;
    void OnDisabled() override;
};
