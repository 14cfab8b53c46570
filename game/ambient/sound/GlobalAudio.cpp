#include "game/ambient/sound/GlobalAudio.h"

DESCRIBE(GlobalAudio) {
    FIELDS(System, UI, DefaultClickSound);
}

void GlobalAudio::PlayDefaultClick() {
    if (The<GlobalAudio>) PlayUI(The<GlobalAudio>->DefaultClickSound);
}
void GlobalAudio::PlayUI(const Ref<AudioClip>& clip) {
    if (The<GlobalAudio> && The<GlobalAudio>->UI) The<GlobalAudio>->UI->PlayOneShot(clip);
}
void GlobalAudio::PlaySystem(const Ref<AudioClip>& clip) {
    if (The<GlobalAudio> && The<GlobalAudio>->System) The<GlobalAudio>->System->PlayOneShot(clip);
}
