/*
 * Plays a restless person who presses, swipes, types and disturbs the game at random. Act has to
 * be called again and again: one call starts a whim, and later calls move the finger, lift it and
 * let the key go. While the finger is down no new whim begins. Rest lets go of everything at once,
 * and the latest whims are kept as text, so that one can read what led to a failure.
 */
#include "tests/levels/Whims.h"

#include <algorithm>

#include "engine/core/time/Clock.h"
#include "engine/input/Input.h"
#include "engine/ui/Ui.h"
#include "engine/ui/UiRect.h"
#include "platform/ServiceScript.h"
#include "platform/device/Device.h"

static constexpr int kFinger = 2;  // the fight uses fingers 0 and 1
static constexpr size_t kRemembered = 40;

void Whims::Note(std::string what) {
    _last.push_back(Format("{0}  {1}", Time::Real, what));
    if (_last.size() > kRemembered) _last.pop_front();
}
std::string Whims::Last() const {
    std::string all;
    for (const std::string& line : _last) all += line + "\n";
    return all;
}

void Whims::Act() {
    // A key stays down from one call to the next, so the game has time to see it. The exchange
    // empties the name, and it isn't released twice.
    if (!_key.empty()) Input::Key(std::exchange(_key, ""), false);
    if (_isDown) {
        // A tap lasts 0 seconds, and the lower bound avoids a division by zero. If 0.016 seconds
        // have passed, the part is 16 and the finger is lifted in this call.
        double part = (Time::Real - _since) / std::max(_until - _since, 0.001);
        Input::FingerMove(kFinger, _from + (_to - _from) * float(std::min(part, 1.0)));
        if (part >= 1) Rest();
        return;
    }
    if (Time::Real < _next) return;
    // One time in five the next whim may follow without a pause, otherwise within a second.
    _next = Time::Real + (Chance(0.2) ? 0 : Between(0, 1));
    // The bounds add up: 75% press a control, 7% tap, 8% swipe, 6% type, 2% change the
    // surroundings and 2% put the game aside. A draw of 0.85 is a swipe.
    double whim = Between(0, 1);
    if (whim < 0.75) PressSomething();
    else if (whim < 0.82) TapSomewhere();
    else if (whim < 0.9) Swipe();
    else if (whim < 0.96) TypeSomething();
    else if (whim < 0.98) ChangeSurroundings();
    else PutAside();
}

// May be called when nothing is held. A swipe that is cut short ends at its goal, not where the
// finger was.
void Whims::Rest() {
    if (!_key.empty()) Input::Key(std::exchange(_key, ""), false);
    if (std::exchange(_isDown, false)) Input::FingerUp(kFinger, _to);
}

// Only puts the finger down and sets the plan; Act carries it out.
void Whims::Hold(Vec2 from, Vec2 to, double seconds) {
    _isDown = true;
    _from = from;
    _to = to;
    _since = Time::Real;
    _until = _since + seconds;
    Input::FingerDown(kFinger, from);
}

// ---- What comes into his mind
std::vector<Ref<Control>> Whims::Controls() {
    std::vector<Ref<Control>> all = World::FindAll<Control>();
    std::erase_if(all,
                  [](const Ref<Control>& it) { return !it->IsUsable() || !Pointers::CanReach(it->Obj()); });
    return all;
}

// Prefers controls that he hasn't pressed so often.
void Whims::PressSomething() {
    std::vector<Ref<Control>> controls = Controls();
    if (controls.empty()) return TapSomewhere();
    // The shuffle makes the first control a random one, and it also breaks ties, as min_element
    // returns the first of the least pressed.
    std::ranges::shuffle(controls, _luck);
    // Counted by path, so the count outlives a reload of the scene. A path that is new starts at
    // 0.
    auto presses = [&](const Ref<Control>& it) { return _presses[it->Obj().Path()]; };
    const Ref<Control>& control =
        Chance(0.5) ? controls.front() : *std::ranges::min_element(controls, {}, presses);
    ++_presses[control->Obj().Path()];
    Note(control->Obj().Path());
    auto middle = [](const Ref<Control>& it) {
        return it->Obj().GetComponent<UiRect>()->ScreenBox().Centre();
    };
    Hold(middle(control), middle(control), Chance(0.8) ? 0 : Between(0.1, 1.5));
    if (!Chance(0.2)) return;
    Note("and at once " + controls.back()->Obj().Path());
    // A second finger taps while the first is still down. With a single control on the screen both
    // press the same one.
    Input::FingerDown(kFinger + 1, middle(controls.back()));
    Input::FingerUp(kFinger + 1, middle(controls.back()));
}

void Whims::TapSomewhere() {
    Vec2 place = Ui::Screen * Vec2{float(Between(0, 1)), float(Between(0, 1))};
    Note(Format("taps at {0} {1}", place.x, place.y));
    Hold(place, place, 0);
}

void Whims::Swipe() {
    Vec2 from = Ui::Screen * Vec2{float(Between(0, 1)), float(Between(0, 1))};
    Vec2 to = Ui::Screen * Vec2{float(Between(0, 1)), float(Between(0, 1))};
    Note(Format("swipes from {0} {1} to {2} {3}", from.x, from.y, to.x, to.y));
    Hold(from, to, Between(0.1, 0.8));
}

void Whims::TypeSomething() {
    static constexpr const char* kKeys[] = {"Escape",   "Escape",   "Return", "Pad A", "Pad B", "Pad Start",
                                            "Pad Left", "Pad Down", "Space",  "R",     "1",     "2",
                                            "3",        "4",        "G",      "F",     "Q",     "Tab"};
    // Escape stands in the list twice to give it more weight. The next Act or Rest releases the
    // key.
    _key = AnyOf(kKeys);
    Note(_key);
    Input::Key(_key, true);
}

// The phone goes into the pocket, and comes out again.
void Whims::PutAside() {
    Note("puts it aside");
    // All four steps happen within one call, so the game has to bear losing and regaining the
    // focus without a frame in between.
    World::SetFocused(false);
    World::SetPaused(true);
    World::SetPaused(false);
    World::SetFocused(true);
}

// Outside services refuse something, the network goes or comes, or the window gets another shape.
void Whims::ChangeSurroundings() {
    static constexpr std::pair<const char*, const char*> kAnswers[] = {{"ads.show", "skip"},
                                                                       {"ads.show", "fail"},
                                                                       {"ads.load", "fail"},
                                                                       {"store.buy", "cancel"},
                                                                       {"store.buy", "fail"}};
    static constexpr Vec2 kShapes[] = {{1280, 720}, {2400, 1080}, {1024, 768}, {800, 600}};
    if (Chance(0.3)) {
        Vec2 shape = AnyOf(kShapes);
        Note(Format("the window has {0} x {1}", shape.x, shape.y));
        return Ui::SetScreen(shape, 160);
    }
    // Reached in 70% of the cases, so the network changes in 21% and a service gets an answer in
    // the other 49%.
    if (Chance(0.3)) {
        using enum platform::Reachability;
        platform::Device::Get().Network = Chance(0.5) ? NotReachable : ReachableViaLocalAreaNetwork;
        return Note("the network changes");
    }
    auto [question, answer] = AnyOf(kAnswers);
    Note(Format("{0} {1}", question, answer));
    platform::ServiceScript::Add(question, answer);
}
