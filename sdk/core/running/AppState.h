// Whether the player sees the program, and how long it has been in the background.
#pragma once
#include "engine/core/Component.h"

namespace VelloranSDK::Module::Core {

class AppState {
public:
    static void Initialize(eng::SceneObject& host);
    static eng::Event<>& OnForeground();
    static eng::Event<>& OnBackground();
    static double RealtimeSinceStartupWithoutBackground();
};

// Losing the focus counts as going to the background.
class AppStateListener final : public eng::Component {
    COMPONENT(AppStateListener, eng::Component)
public:
    void OnFocused(bool focused) override;
};

}  // namespace VelloranSDK::Module::Core
