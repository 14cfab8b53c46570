// A foldable part of a page of the debug panel.
#pragma once
#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/FitToContent.h"
#include "engine/ui/text/Label.h"

namespace VelloranSDK::Module::Debug {

class ContentSection final : public eng::Component {
    COMPONENT(ContentSection, eng::Component)
public:
    eng::Ref<eng::FitToContent> _contentSizeFitter;
    eng::Ref<eng::Button> _foldButton;
    eng::Ref<eng::Label> _foldSignField, _label;
    eng::Ref<eng::UiRect> _container;
    // False means open: the fitter is on and the sign is "-". OnEnabled applies whatever value is
    // stored here.
    bool _isFolded = false;
    eng::SceneObject& Container() const { return _container->Obj(); }

    void SetFolding(bool isFolded);
    void ToggleFold() { SetFolding(!_isFolded); }
    void UpdateElements();

    void OnEnabled() override;
    // Undoes the Add in OnEnabled. Otherwise a second enabling would make one click toggle twice
    // and end where it began.
    void OnDisabled() override { _foldButton->Click.Remove(this, &ContentSection::ToggleFold); }

private:
    void ShowSign() { _foldSignField->Text = _isFolded ? "+" : "-"; }
    eng::Routine Fold();
    // Both OnEnabled and SetFolding start Fold through this one handle.
    eng::RoutineHandle _folding;
};

}  // namespace VelloranSDK::Module::Debug
