/*
 * Turns mouse movement into drags of a finger on Zone, for the component that was enabled last and
 * only while nothing covers the middle of the screen. UpdateAll first decides whether the mouse is
 * captured, then goes through the enabled components: the last one presses and drags, the others
 * have their fingers lifted.
 */
#include "engine/ui/input/CapturedMouse.h"

#include "engine/input/Input.h"
#include "engine/ui/Ui.h"
#include "engine/ui/input/Pointer.h"

namespace eng {

DESCRIBE(CapturedMouse) {
    FIELDS(Zone, Speed);
}

static PerRun<std::vector<CapturedMouse*>> gMice;  // in the order in which they were enabled

void CapturedMouse::OnEnabled() {
    if (_finger == 0) _finger = Pointers::NewFinger();
    gMice->push_back(this);
}
void CapturedMouse::OnDisabled() {
    std::erase(*gMice, this);
    Pointers::Abandon(_finger);
}

static int OrderOfCanvas(const SceneObject& object) {
    int order = 0;
    // The walk does not stop at the first canvas, so the topmost one gives the order.
    for (const SceneObject* above = &object; above; above = above->Parent())
        if (auto canvas = above->GetComponent<Canvas>()) order = canvas->Order;
    return order;
}

bool CapturedMouse::IsCovered() const {
    SceneObject* hit = Ui::HitTest(Ui::Screen * 0.5f);
    if (!hit) return false;
    // A hit on this object or below it belongs to its own screen and covers nothing.
    for (SceneObject* above = hit; above; above = above->Parent())
        if (above == &Obj()) return false;
    return OrderOfCanvas(*hit) >= OrderOfCanvas(Obj());  // signs in the world lie behind the fight's screen
}

void CapturedMouse::UpdateAll() {
    CapturedMouse* last = gMice->empty() ? nullptr : gMice->back();
    Input::CapturesMouse = last && !last->IsCovered();
    static std::vector<CapturedMouse*> all;
    all = *gMice;  // a copy: events may enable or disable them
    for (CapturedMouse* mouse : all) {
        int finger = mouse->_finger;
        SceneObject* zone = mouse->Zone ? &mouse->Zone->Obj() : nullptr;
        // Without a zone that is active, even the last one lets go, though the mouse stays
        // captured.
        if (mouse != last || !Input::CapturesMouse || !zone || !zone->Active()) {
            Pointers::Lift(finger, false);
            continue;
        }
        Pointers::Press(*zone, finger);
        if (Vec2 way = Input::MouseMovement(); way != Vec2{}) Pointers::Drag(finger, way * mouse->Speed);
    }
}

}  // namespace eng
