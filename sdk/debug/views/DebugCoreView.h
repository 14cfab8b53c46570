// The debug panel as a whole.
#pragma once
#include "engine/ui/controls/Button.h"

namespace VelloranSDK::Module::Debug {

class DebugCoreView final : public eng::Component {
    COMPONENT(DebugCoreView, eng::Component)
public:
    eng::Ref<eng::SceneObject> _tabsParent, _contentParent;
    eng::Ref<eng::Button> _closeButton;
    // Both getters dereference without a check and rely on the references that DESCRIBE lists
    // under NEEDS.
    eng::SceneObject& TabsParent() const { return *_tabsParent; }
    eng::SceneObject& ContentParent() const { return *_contentParent; }

    // Adds the click handler once, at creation, not at each enabling.
    void OnCreated() override;

private:
    void Close();
};

}  // namespace VelloranSDK::Module::Debug
