// Shows the translation of one key on the text beside it, in whatever language is chosen.
#pragma once
#include "engine/ui/text/Label.h"
#include "sdk/core/localization/LocalizationManager.h"

namespace VelloranSDK::Module::Core {

class TextLocalizer final : public eng::Component {
    COMPONENT(TextLocalizer, eng::Component)
public:
    std::string TextKey;

    void OnCreated() override { _label = Obj().GetComponent<eng::Label>(); }
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnLanguageChanged(SystemLanguage) { Refresh(); }
    void Refresh();
    eng::Ref<eng::Label> _label;
    std::shared_ptr<ILocalizationManager> _manager;
};

}  // namespace VelloranSDK::Module::Core
