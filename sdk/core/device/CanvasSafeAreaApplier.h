// Keeps rectangles of a canvas away from a notch or the system's bars.
#pragma once
#include "engine/ui/Canvas.h"
#include "sdk/core/device/ScreenOrientationService.h"
#include "sdk/core/device/ScreenUtility.h"

namespace VelloranSDK::Module::Core {

class CanvasSafeAreaApplier final : public eng::Component {
    COMPONENT(CanvasSafeAreaApplier, eng::Component)
public:
    enum class InsetsTypes { All, SystemBars };
    InsetsTypes InsetsType = InsetsTypes::All;
    std::vector<eng::Ref<eng::UiRect>> SafeAreaTransforms;  // each stretched over the whole canvas

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Apply();
    void OnTurned(ScreenOrientation) { Apply(); }
    eng::Ref<eng::Canvas> _canvas;
    std::shared_ptr<ScreenUtility> _screen;
    std::shared_ptr<IScreenOrientationService> _orientation;
};
ENUM(CanvasSafeAreaApplier::InsetsTypes, All, SystemBars)

}  // namespace VelloranSDK::Module::Core
