/*
 * Watches the window's size late in each frame and turns a change into events for orientation,
 * size and aspect.
 */
#include "sdk/core/device/ScreenOrientationService.h"

#include "engine/ui/Ui.h"

namespace VelloranSDK::Module::Core {

DESCRIBE(ScreenOrientationService) {}

// A square counts as landscape: 1080 by 1920 is Portrait, 1000 by 1000 LandscapeLeft.
static ScreenOrientation OrientationOf(int width, int height) {
    return width < height ? ScreenOrientation::Portrait : ScreenOrientation::LandscapeLeft;
}

void ScreenOrientationService::OnCreated() {
    _screenWidth = int(Ui::Screen.x);
    _screenHeight = int(Ui::Screen.y);
    // Sets the starting state without raising events, so listeners must ask for the first
    // orientation themselves.
    _currentOrientation = _platformOrientation = OrientationOf(_screenWidth, _screenHeight);
}

void ScreenOrientationService::OnLateFrame() {
    int width = int(Ui::Screen.x), height = int(Ui::Screen.y);
    if (width == _screenWidth && height == _screenHeight) return;
    auto orientation = OrientationOf(width, height);
    if (orientation != _platformOrientation)
        OnPlatformOrientationChanged.Raise(_platformOrientation = orientation);
    // Stored before the events below, so that their listeners get the new size from ScreenSize()
    // and AspectRatio().
    _screenWidth = width;
    _screenHeight = height;
    if (orientation != _currentOrientation) OnOrientationChanged.Raise(_currentOrientation = orientation);
    OnScreenSizeChanged.Raise(ScreenSize());
    AspectChanged.Raise(AspectRatio());
}

}  // namespace VelloranSDK::Module::Core
