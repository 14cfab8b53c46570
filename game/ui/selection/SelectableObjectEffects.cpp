#include "game/ui/selection/SelectableObjectEffects.h"

DESCRIBE(SelectableObjectEffectBase) {
    FIELDS(AutoGetRendererOnAwake, Renderers);
}
DESCRIBE(SelectableObjectEffect_Emission) {
    FIELDS(SelectedEmission, DeselectedEmission);
}
DESCRIBE(SelectableObjectEffect_EmissionSmooth) {
    FIELDS(SelectedEmission, DeselectedEmission, EmissionFadeSpeed);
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
    _state = selected;
    _emissionPower = 0;
}
void SelectableObjectEffect_Emission::OnFrame() {
    if (_state) _emissionPower = MoveToward(_emissionPower, 1, Time::Delta);
    Write(kEmission, Lerp(DeselectedEmission, SelectedEmission, _emissionPower));
}

void SelectableObjectEffect_EmissionSmooth::SetEmission(bool selected) {
    _emissionEnabled = selected;
    _emissionPower = 0;
    Write(kEmission, DeselectedEmission);
}
void SelectableObjectEffect_EmissionSmooth::OnFrame() {
    if (!_emissionEnabled) return;
    _emissionPower = MoveToward(_emissionPower, 1, EmissionFadeSpeed * Time::Delta);
    Write(kEmission, Lerp(DeselectedEmission, SelectedEmission, _emissionPower));
}
