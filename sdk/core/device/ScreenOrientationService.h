// Tells when the screen changes its size or is turned.
#pragma once
#include "engine/core/Component.h"
#include "sdk/core/Bindable.h"

namespace VelloranSDK::Module::Core {

enum class ScreenOrientation {
    Unknown,
    Portrait,
    PortraitUpsideDown,
    LandscapeLeft,
    LandscapeRight,
    AutoRotation
};
ENUM(ScreenOrientation, Unknown, Portrait, PortraitUpsideDown, LandscapeLeft, LandscapeRight, AutoRotation)

class IScreenOrientationService {
    BINDABLE(IScreenOrientationService)
public:
    virtual ~IScreenOrientationService() = default;
    eng::Event<ScreenOrientation> OnOrientationChanged;          // judged by width and height
    eng::Event<ScreenOrientation> OnPlatformOrientationChanged;  // as the system reports it
    eng::Event<eng::Vec2> OnScreenSizeChanged;
    eng::Event<float> AspectChanged;  // width divided by height

    virtual ScreenOrientation CurrentOrientation() const = 0;
    virtual ScreenOrientation CurrentPlatformOrientation() const = 0;
    virtual eng::Vec2 ScreenSize() const = 0;
    virtual float AspectRatio() const = 0;
};

class ScreenOrientationService final : public eng::Component, public IScreenOrientationService {
    COMPONENT(ScreenOrientationService, eng::Component)
public:
    ScreenOrientation CurrentOrientation() const override { return _currentOrientation; }
    // The system never turns a window, so only the window's shape counts.
    ScreenOrientation CurrentPlatformOrientation() const override { return _platformOrientation; }
    eng::Vec2 ScreenSize() const override { return {float(_screenWidth), float(_screenHeight)}; }
    float AspectRatio() const override {
        return _screenHeight ? float(_screenWidth) / float(_screenHeight) : 1;
    }

    void OnCreated() override;
    void OnLateFrame() override;

private:
    int _screenWidth = 0, _screenHeight = 0;
    ScreenOrientation _currentOrientation = ScreenOrientation::Unknown;
    ScreenOrientation _platformOrientation = ScreenOrientation::Unknown;
};

}  // namespace VelloranSDK::Module::Core
