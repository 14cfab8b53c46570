#include "game/ui/selection/SelectableObjectEffects.h"

DESCRIBE(SelectableObjectEffectBase) {
    FIELDS(AutoGetRendererOnAwake, Renderers);
}
DESCRIBE(SelectableObjectEffect_Emission) {
    FIELDS(SelectedEmission, DeselectedEmission);
}
DESCRIBE(SelectableObjectEffect_EmissionSmooth) {
    FIELDS(EmissionFadeSpeed);
    METHODS(SetEmission);
}
DESCRIBE(SelectableObjectEffect_Outline) {}

static constexpr const char* kEmission = "_EmissionColor";

void SelectableObjectEffectBase::OnCreated() {
    if (AutoGetRendererOnAwake) Renderers = Obj().GetComponents<MeshRenderer>();
    OwnerPart = Obj().GetComponentInParent<SelectableObject>(Inactive::Include);
    if (!OwnerPart) return;
    OwnerPart->SelectEvent.Add(this, &SelectableObjectEffectBase::OnSelect);
    OwnerPart->DeselectEvent.Add(this, &SelectableObjectEffectBase::OnDeselect);
}

void SelectableObjectEffect_Emission::SetEmission(bool selected) {
    _isSelected = selected;
    _emissionPower = 0;
}
void SelectableObjectEffect_Emission::Glow(float speed) {
    if (_isSelected) _emissionPower = MoveToward(_emissionPower, 1, speed * Time::Delta);
    Write(kEmission, Lerp(DeselectedEmission, SelectedEmission, _emissionPower));
}

void SelectableObjectEffect_EmissionSmooth::SetEmission(bool selected) {
    SelectableObjectEffect_Emission::SetEmission(selected);
    Write(kEmission, DeselectedEmission);
}
