/*
 * Taps the next or previous usable button of a row when a key goes down. UpdateAll calls Step,
 * which presses and lifts a finger through Pointers.
 */
#include "engine/ui/input/KeySteps.h"

#include "engine/input/Input.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/input/MenuKeys.h"

namespace eng {

DESCRIBE(KeySteps) {
    FIELDS(Row, Next, Previous);
}

static PerRun<std::vector<KeySteps*>> gRows;

void KeySteps::OnCreated() {
    // Taps by mouse or finger count too, so stepping goes on from there.
    for (size_t i = 0; i < Row.size(); ++i)
        if (Row[i]) Row[i]->Click.Add(this, [this, i] { _last = int(i); });
}
void KeySteps::OnEnabled() {
    if (_finger == 0) _finger = Pointers::NewFinger();
    gRows->push_back(this);
}
void KeySteps::OnDisabled() {
    std::erase(*gRows, this);
    Pointers::Abandon(_finger);
}

void KeySteps::UpdateAll() {
    static std::vector<KeySteps*> all;
    all = *gRows;
    for (KeySteps* steps : all)
        if (steps->IsLive() && !Input::WantsText) {
            if (AnyWentDown(steps->Next)) steps->Step(1);
            if (AnyWentDown(steps->Previous)) steps->Step(-1);
        }
}

void KeySteps::BeginAt(const SceneObject& control) {
    for (size_t i = 0; i < Row.size(); ++i)
        if (Row[i] && &Row[i]->Obj() == &control) _last = int(i);
}

void KeySteps::Step(int way) {
    int count = int(Row.size());
    for (int i = 1; i < count; ++i) {
        // Adding count * i keeps the index from going negative: with 4 buttons, _last 0 and way
        // -1, the first try is (0 - 1 + 4) % 4 = 3.
        const Ref<Button>& next = Row[size_t((_last + way * i + count * i) % count)];
        if (!next || !next->IsUsable() || !Pointers::Press(next->Obj(), _finger)) continue;
        // _last isn't set here: the Click handler from OnCreated does that.
        return Pointers::Lift(_finger, true);
    }
}

}  // namespace eng
