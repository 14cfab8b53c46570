/*
 * Runs the world's frame in a fixed order: clocks, starts, fixed steps, work from other threads,
 * frame callbacks, animation, late callbacks, drawing. Components enter through List, which puts
 * them in waiting lists; Tidy sorts them into the running lists just before Call walks these, so
 * new ones don't shift a list during the walk. Destroyed objects are flushed at both ends of the
 * frame. A component callback that throws is logged and the rest still run.
 */
#include "engine/core/WorldLoop.h"

#include <algorithm>
#include <atomic>

#include "engine/core/log/Log.h"

namespace eng {

FrameSystem::FrameSystem(int order) : Order(order) {
    auto& systems = World::Get().Systems;
    auto later = [](int own, const FrameSystem* other) { return own < other->Order; };
    // upper_bound puts a system behind those of equal order, so equals run as they were made.
    systems.insert(std::upper_bound(systems.begin(), systems.end(), order, later), this);
}

static void AdvanceClocks(float realSeconds) {
    auto& clocks = detail::gClocks;
    ++clocks.Frame;
    clocks.RealDelta = realSeconds;
    // A scale of 0 stops Delta and Now, while Frame and Real go on.
    clocks.Delta = realSeconds * Time::Scale;
    std::atomic_ref(clocks.Real) += realSeconds;  // other threads read this clock
    clocks.Now += clocks.Delta;
}

void World::Loop::RunFrame(float realSeconds) {
    // A destructor resets the flag even when an exception leaves the frame.
    struct Guard {
        bool& Stepping;
        explicit Guard(bool& stepping) : Stepping(stepping) { Stepping = true; }
        ~Guard() { Stepping = false; }
    } guard(Stepping);
    FlushDestroyed();  // objects destroyed while their scene woke never start
    AdvanceClocks(realSeconds);
    for (FrameSystem* system : Systems) system->OnFrameBegins(realSeconds);
    CallStarts();
    RunFixedSteps();
    FromOtherThreads.Run(
        [](const std::exception& error) { LogError("work from another thread failed: {0}", error.what()); });
    Call(Frame, kOnFrame, "OnFrame", [](Component& c) { c.OnFrame(); });
    RunRoutines(RoutineWait::Frame);
    for (FrameSystem* system : Systems) system->OnAnimate(Time::Delta);
    Call(LateFrame, kOnLateFrame, "OnLateFrame", [](Component& c) { c.OnLateFrame(); });
    Drawing.Raise();
    RunRoutines(RoutineWait::FrameEnd);
    FlushDestroyed();
}

void World::Loop::RunFixedSteps() {
    // Time left over is carried on: from a rest of 0, a delta of 0.05 with steps of 0.02 runs two
    // steps and keeps 0.01, passed on below as 0.5. FixedDelta must be above zero or the loop has
    // no end.
    for (FixedRest += Time::Delta; FixedRest >= Time::FixedDelta; FixedRest -= Time::FixedDelta) {
        Call(FixedStep, kOnFixedStep, "OnFixedStep", [](Component& c) { c.OnFixedStep(); });
        for (FrameSystem* system : Systems) system->OnFixedStep(Time::FixedDelta);
        RunRoutines(RoutineWait::FixedStep);
    }
    for (FrameSystem* system : Systems) system->OnFixedStepsDone(float(FixedRest / Time::FixedDelta));
}

void World::Loop::List(Component* component) {
    // Masking out _listed keeps a component that is switched off and on again before the next Tidy
    // from being listed twice.
    uint8_t bits = component->ClassInfo().Callbacks & uint8_t(~component->_listed);
    if (bits & kOnFrame) Frame.Added.push_back(component);
    if (bits & kOnLateFrame) LateFrame.Added.push_back(component);
    if (bits & kOnFixedStep) FixedStep.Added.push_back(component);
    component->_listed |= bits;
    if (!component->_started) Starts.push_back(component);
}

uint64_t World::Loop::CallList::PlaceOf(const Component& component) const {
    return IsLate ? PlaceIn(component.ClassInfo().LateOrder, component._place) : component._place;
}

// Removes components that were switched off and sorts in the new ones. Most frames have nothing to do here.
void World::Loop::CallList::Tidy(uint8_t bit) {
    auto earlier = [this](const Component* a, const Component* b) { return PlaceOf(*a) < PlaceOf(*b); };
    auto leaves = [&](Component* component) {
        if (component->_live) return false;
        // Without its bit cleared, List would not take the component again.
        component->_listed &= uint8_t(~bit);
        return true;
    };
    if (Removed) {
        std::erase_if(Items, leaves);
        std::erase_if(Added, leaves);
        Removed = false;
    }
    if (Added.empty()) return;
    if (Added.size() < 8) {  // the usual case during play; a merge would allocate each time
        for (Component* component : Added)
            Items.insert(std::upper_bound(Items.begin(), Items.end(), component, earlier), component);
        return Added.clear();
    }
    std::sort(Added.begin(), Added.end(), earlier);
    auto middle = ptrdiff_t(Items.size());
    Items.insert(Items.end(), Added.begin(), Added.end());
    // Both halves are sorted, and on equal places the older items stay in front, as with
    // upper_bound above.
    std::inplace_merge(Items.begin(), Items.begin() + middle, Items.end(), earlier);
    Added.clear();
}

template <class F>
void World::Loop::Call(CallList& list, uint8_t bit, const char* name, F callback) {
    list.Tidy(bit);
    size_t i = 0, count = list.Items.size();
    while (i < count) {
        try {  // entered once, and again after each failure
            for (; i < count; ++i) {
                Component* component = list.Items[i];
                if (!component->_live) list.Removed = true;
                else if (component->_started) callback(*component);
            }
        } catch (...) {
            // i moves past the failed component, so the loop resumes with the next one.
            LogFailure(list.Items[i++], name);
        }
    }
}

void World::Loop::CallStarts() {
    auto batch = std::exchange(Starts, {});  // components enabled by a start are started in the next frame
    std::sort(batch.begin(), batch.end(),
              [](const Component* a, const Component* b) { return a->_place < b->_place; });
    for (Component* component : batch) {
        // A component can be in the batch twice, as List adds it on each call until it has
        // started.
        if (!component->_live || component->_started) continue;
        // Set before the call, so a start that fails isn't repeated.
        component->_started = true;
        Guarded(*component, "OnStarted", [&] { component->OnStarted(); });
    }
}

}  // namespace eng
