/*
 * Plays single sounds through the first instance created, so that callers need no reference to it;
 * a missing instance or source means silence.
 */
#include "game/ambient/GlobalAudio.h"

DESCRIBE(GlobalAudio) {
    FIELDS(System, UI, DefaultClickSound);
}

void GlobalAudio::PlayDefaultClick() {
    if (Instance) PlayUI(Instance->DefaultClickSound);
}
void GlobalAudio::PlayUI(const Ref<AudioClip>& clip) {
    if (Instance && Instance->UI) Instance->UI->PlayOneShot(clip);
}
void GlobalAudio::PlaySystem(const Ref<AudioClip>& clip) {
    if (Instance && Instance->System) Instance->System->PlayOneShot(clip);
}
