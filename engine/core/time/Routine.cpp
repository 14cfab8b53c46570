/*
 * Runs coroutines on behalf of components, from the memory of their frames to their end. Waiting
 * for something stores the wait in the routine's task; RunRoutines goes through the world's tasks,
 * asks IsDue and resumes those that are ready. Destroy clears a task's Root but leaves the task in
 * the list, so that loops over the list aren't disturbed, and RunRoutines erases such tasks after
 * its pass. Nothing here locks, so all of it belongs on one thread.
 */
#include "engine/core/time/Routine.h"

#include <algorithm>

#include "engine/core/WorldLoop.h"
#include "engine/core/log/Log.h"

namespace eng {

// ---- Memory. Most routines are small, and many live for a moment: free lists by size, in steps of 64 bytes.
#ifndef __has_feature  // clang++ reports its memory checker this way, g++ by a macro
#define __has_feature(feature) 0
#endif
#if defined(__SANITIZE_ADDRESS__) || __has_feature(address_sanitizer)
// No free lists here: the checker notices a use after the end only if the memory is really given
// back.
void* AllocateRoutine(size_t size) {
    return ::operator new(size);
}
void FreeRoutine(void* memory, size_t) noexcept {
    ::operator delete(memory);
}
#else
static constexpr size_t kSizes = 64;
// Each entry heads a list of free blocks of step * 64 bytes; a free block's first bytes point to
// the next.
static void* gFree[kSizes + 1];
void* AllocateRoutine(size_t size) {
    // 100 bytes give step 2, a block of 128, so a block fits every size of its step. More than
    // 4096 bytes go to the general heap.
    size_t step = (size + 63) / 64;
    if (step > kSizes) return ::operator new(size);
    void* memory = gFree[step];
    if (!memory) return ::operator new(step * 64);
    gFree[step] = *static_cast<void**>(memory);
    return memory;
}
void FreeRoutine(void* memory, size_t size) noexcept {
    // The size must be the one that was allocated, as it decides which list, or the heap, gets the
    // block.
    size_t step = (size + 63) / 64;
    if (step > kSizes) return ::operator delete(memory);
    *static_cast<void**>(memory) = gFree[step];
    gFree[step] = memory;
}
#endif

std::suspend_always Routine::promise_type::await_transform(Seconds seconds, Place place) {
    Task->Until = Time::Now + seconds.Value;
    return WaitFor(RoutineWait::Time, place);
}
std::suspend_always Routine::promise_type::await_transform(RealSeconds seconds, Place place) {
    Task->Until = Time::Real + seconds.Value;
    return WaitFor(RoutineWait::RealTime, place);
}

// ---- Tasks
void RoutineTask::Resume() {
    Running = true;
    do {
        // A step that sets GoOn is followed by another at once, from whatever Leaf is by then.
        GoOn = false;
        Leaf.resume();
    } while (GoOn && !Stopping && !Orphaned());
    Running = false;
    // Keeps the Frame pass from resuming it again in this frame, also when it was only just
    // started.
    Frame = Time::Frame;
    if (Done && Root.promise().Error) {
        try {
            std::rethrow_exception(Root.promise().Error);
        } catch (...) {
            LogFailure(Owner, "a routine");
        }
    }
    // A coroutine can't be destroyed while it runs, so a stop from within its own step only sets
    // Stopping and takes effect here.
    if (Done || Stopping || Orphaned()) Destroy();
}

void RoutineTask::Destroy() {
    // Emptied first: if destructors in the frame stop this routine again, FindTask no longer finds
    // it.
    Routine::Handle handle = std::exchange(Root, {});
    if (!handle) return;
    --Owner->_routines;
    handle.destroy();  // with all that it nests, innermost first
}

bool RoutineTask::Orphaned() const {
    // One nested routine whose Self has a key but no longer an object is enough; a Self without a
    // key doesn't count.
    for (Routine::Handle handle = Leaf; handle; handle = handle.promise().Parent)
        if (handle.promise().Self.Key() && !handle.promise().Self) return true;
    return false;
}

RoutineTask* World::Loop::FindTask(uint64_t id) {
    // The list is sorted by id, because ids only grow, new tasks go to the end and erasing keeps
    // the order.
    auto found = std::lower_bound(Tasks.begin(), Tasks.end(), id,
                                  [](const auto& task, uint64_t wanted) { return task->Id < wanted; });
    return found != Tasks.end() && (*found)->Id == id && (*found)->Root ? found->get() : nullptr;
}

RoutineHandle::operator bool() const {
    return _id && World::Get().FindTask(_id);
}

// ---- Starting and stopping
void Component::StartRoutine(RoutineHandle& slot, Routine routine) {
    StopRoutine(slot);
    if (_doomed) return LogError(*this, "a routine cannot start on what is destroyed");
    if (!_owner->Active()) return LogError(*this, "a routine cannot start on an inactive object");
    auto& loop = World::Get();
    auto& task = *loop.Tasks.emplace_back(std::make_unique<RoutineTask>());
    task.Root = task.Leaf = RoutineTask::Take(routine);
    task.Owner = this;
    task.Id = ++loop.LastTask;
    task.Root.promise().Task = &task;
    ++_routines;
    slot = RoutineTask::HandleOf(task.Id);  // before the first step, which may stop or replace it
    task.Resume();
    // If the first step ended the routine, its task goes at once, unless that step has put others
    // behind it.
    if (!task.Root && loop.Tasks.back().get() == &task) loop.Tasks.pop_back();
}

RoutineHandle Component::StartRoutine(Routine routine) {
    RoutineHandle handle;
    StartRoutine(handle, std::move(routine));
    return handle;
}

void Component::StopRoutine(RoutineHandle& slot) {
    RoutineTask* task = World::Get().FindTask(std::exchange(slot, {})._id);
    if (!task) return;
    if (task->Running) task->Stopping = true;
    else task->Destroy();
}

void Component::StopAllRoutines() {
    auto& tasks = World::Get().Tasks;
    // By index and with the count taken first, since destructors may start routines and so move
    // the list's storage. The tasks themselves stay where they are.
    for (size_t i = 0, count = tasks.size(); i < count; ++i) {
        RoutineTask& task = *tasks[i];
        if (task.Owner != this || !task.Root) continue;
        if (task.Running) task.Stopping = true;
        else task.Destroy();
    }
}

// ---- The pass of one phase: FixedStep, FrameEnd, or Frame for all other waits
static RoutineWait PhaseOf(RoutineWait wait) {
    bool hasItsOwn = wait == RoutineWait::FixedStep || wait == RoutineWait::FrameEnd;
    return hasItsOwn ? wait : RoutineWait::Frame;
}

// Whether the routine's wait is over. A condition that fails ends the routine.
bool World::Loop::IsDue(RoutineTask& task) try {
    switch (task.Wait) {
        case RoutineWait::Time: return Time::Now >= task.Until;
        case RoutineWait::RealTime: return Time::Real >= task.Until;
        case RoutineWait::Routine: return !FindTask(task.Other);
        case RoutineWait::Condition: return task.Poll(task.Condition);
        default: return true;
    }
} catch (...) {
    LogFailure(task.Owner, "the condition that a routine waits for");
    task.Destroy();
    return false;
}

void World::Loop::RunRoutines(RoutineWait phase) {
    bool anyEnded = false;
    size_t count = Tasks.size();  // routines started meanwhile had their first step already
    for (size_t i = 0; i < count; ++i) {
        RoutineTask& task = *Tasks[i];
        bool hasRun = phase == RoutineWait::Frame && task.Frame == Time::Frame;  // in this frame
        if (task.Root && PhaseOf(task.Wait) == phase && !hasRun) {
            // Root is asked for again after IsDue, as a condition may fail or stop this very
            // routine.
            if (task.Orphaned()) task.Destroy();  // its service is gone, which the world isn't told
            else if (IsDue(task) && task.Root) task.Resume();
        }
        anyEnded |= !task.Root;
    }
    if (anyEnded) std::erase_if(Tasks, [](const auto& task) { return !task->Root; });
}

std::string World::DescribeRoutines() {
    std::string all;
    for (const auto& task : Get().Tasks) {
        if (!task->Root) continue;
        std::string file = task->File;
        // Without a slash rfind gives npos, and npos + 1 is 0, so the whole name remains.
        all += Format("{0} waits at {1}:{2}\n", task->Owner->DisplayName(), file.substr(file.rfind('/') + 1),
                      task->Line);
    }
    return all;
}

}  // namespace eng
