#include "game/characters/animation/AnimatorEvents.h"

#include "engine/animation/Animator.h"

DESCRIBE(AnimatorEventsListener) {
    FIELDS(Event);
    METHODS(Call);
}
DESCRIBE(AnimatorEventsReader) {
    FIELDS(Listener, Items);
}

void AnimatorEventsListener::OnCreated() {
    if (auto animator = Obj().GetComponent<Animator>())
        animator->ClipEvent.Add(this, &AnimatorEventsListener::Call);
}

void AnimatorEventsReader::OnEnabled() {
    if (Listener) Listener->Event.Add(this, &AnimatorEventsReader::OnEvent);
}
void AnimatorEventsReader::OnDisabled() {
    if (Listener) Listener->Event.Remove(this, &AnimatorEventsReader::OnEvent);
}
void AnimatorEventsReader::OnEvent(std::string key) {
    for (Item& item : Items)
        if (item.Key == key) item.Event.Invoke(key);
}
