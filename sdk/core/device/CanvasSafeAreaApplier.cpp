/*
 * Shrinks and shifts the listed rectangles so that they stay inside the screen's insets. OnCreated
 * looks up the canvas and two services, and waits for a service that is not bound yet. Apply does
 * the arithmetic, on enabling, on a change of orientation and when the screen service arrives
 * late.
 */
#include "sdk/core/device/CanvasSafeAreaApplier.h"

#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Core {

DESCRIBE(CanvasSafeAreaApplier) {
    FIELDS(InsetsType, SafeAreaTransforms);
}

void CanvasSafeAreaApplier::OnCreated() {
    _canvas = Obj().GetComponent<Canvas>();
    std::erase_if(SafeAreaTransforms, [](const Ref<UiRect>& rect) { return !rect; });
    ServiceLocator& locator = Velloran::ServiceLocator();
    Ref<CanvasSafeAreaApplier> self = this;
    _screen = locator.Resolve<ScreenUtility>();
    if (!_screen)
        locator.SubscribeToBind<ScreenUtility>([self](BindInfo<ScreenUtility>& info) {
            // The component may be gone by the time the service is bound.
            if (!self) return;
            self->_screen = info.Resolve();
            if (self->IsLive()) self->Apply();
        });
    _orientation = locator.Resolve<IScreenOrientationService>();
    if (!_orientation)
        locator.SubscribeToBind<IScreenOrientationService>([self](BindInfo<IScreenOrientationService>& info) {
            if (!self) return;
            self->_orientation = info.Resolve();
            // While disabled, the service is just stored, and OnEnabled adds the listener later.
            if (self->IsLive())
                self->_orientation->OnOrientationChanged.Add(self.Get(), &CanvasSafeAreaApplier::OnTurned);
        });
}

void CanvasSafeAreaApplier::OnEnabled() {
    Apply();
    if (_orientation) _orientation->OnOrientationChanged.Add(this, &CanvasSafeAreaApplier::OnTurned);
}
void CanvasSafeAreaApplier::OnDisabled() {
    if (_orientation) _orientation->OnOrientationChanged.Remove(this, &CanvasSafeAreaApplier::OnTurned);
}

void CanvasSafeAreaApplier::Apply() {
    if (!_screen || !_canvas) return;
    Insets insets =
        InsetsType == InsetsTypes::SystemBars ? _screen->GetSystemBarsInsets() : _screen->GetScreenInsets();
    float scale = _canvas->ScaleFactor();
    // The scale is a divisor below, so zero must not get through.
    if (scale <= 0) return;
    for (Ref<UiRect>& rect : SafeAreaTransforms) {
        if (!rect) continue;
        // Insets are pixels and the canvas has its own units, hence the division. With Left 100,
        // Bottom 40 and scale 2, the size changes by (-50, -20).
        rect->SizeOffset =
            Vec2{-float(insets.Left + insets.Right), -float(insets.Top + insets.Bottom)} * (1 / scale);
        // Half the difference moves the centre: the same insets give (25, 10), so the left edge
        // moves in by 50 and the right edge stays.
        rect->Position =
            Vec2{float(insets.Left - insets.Right), float(insets.Bottom - insets.Top)} * (0.5f / scale);
    }
}

}  // namespace VelloranSDK::Module::Core
