#include "game/ui/widgets/buttons/ClickSounds.h"

#include "game/ambient/sound/GlobalAudio.h"

DESCRIBE(ButtonClickSound) {
    FIELDS(CustomClick, Disabled);
}
DESCRIBE(GlobalClickUISound) {
    FIELDS(ClickClip);
}

void ButtonClickSound::OnStarted() {
    _button->Click.Add(this, &ButtonClickSound::OnClick);
}
void ButtonClickSound::OnClick() {
    if (Disabled) return;
    if (CustomClick) GlobalAudio::PlayUI(CustomClick);
    else GlobalAudio::PlayDefaultClick();
}

void GlobalClickUISound::OnFrame() {
    const SceneObject* selected = Pointers::SelectedBefore();
    if (!selected || !selected->GetComponent<Button>()) return;
    for (const Finger& finger : Input::Fingers())
        if (finger.Down && finger.Id != kMouseRight && finger.Id != kMouseMiddle)
            return GlobalAudio::PlayUI(ClickClip);
}
