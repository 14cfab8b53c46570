// Where a wave's guards stand, and where they go when they can't stay.
#include "engine/navigation/Navigation.h"
#include "game/core/Services.h"
#include "game/enemies/soldier/HBotHandler.h"
#include "game/levels/fights/Fight.h"
#include "game/levels/fights/GuardWave.h"
#include "game/levels/fights/Sight.h"
#include "game/player/PlayerHumanoid.h"

// High places are hard to hit from below: they fill up last.
void GuardWave::PutLowPostsFirst() {
    float ground = _fight && _fight->Shelter ? _fight->Shelter->Obj().Position().y : Obj().Position().y;
    std::stable_partition(Posts.begin(), Posts.end(), [ground](const Ref<WayPoint>& post) {
        return std::fabs(post->Obj().Position().y - ground) < 1.5f;
    });
}

// Whether something has fallen onto the post.
static bool IsBuried(const WayPoint& post) {
    return Sight::IsInSomething(post.Obj().Position());
}

// Returns the first free post, counting from `first`; null if there is none.
Ref<WayPoint> GuardWave::FindPost(size_t first) const {
    auto isTaken = [this](const Ref<WayPoint>& post) {
        return IsBuried(*post) ||
               std::any_of(_guards.begin(), _guards.end(), [&](const Ref<HBotHandler>& guard) {
                   return IsAlive(guard) && guard->StartWayPoint == post;
               });
    };
    for (size_t i = 0; i < Posts.size(); ++i)
        if (const Ref<WayPoint>& post = Posts[(first + i) % Posts.size()]; !isTaken(post)) return post;
    return {};
}

// Sends a guard to another post if something has fallen onto his.
void GuardWave::LeaveBuriedPosts() {
    for (const Ref<HBotHandler>& guard : _guards) {
        if (!IsAlive(guard) || !IsBuried(*guard->StartWayPoint)) continue;
        if (Ref<WayPoint> post = FindPost(0)) Send(*guard, post);
    }
}

void GuardWave::Send(HBotHandler& guard, const Ref<WayPoint>& post) {
    guard.StartWayPoint = post;
    guard.GoToRun(post);
}

// Sends every guard on to the next post, except those whose post has no way down.
void GuardWave::ChangePosts() {
    ++_shift;
    Vec3 shelter = The<PlayerHumanoid>->Obj().Position();
    std::vector<Ref<WayPoint>> posts;
    std::copy_if(Posts.begin(), Posts.end(), std::back_inserter(posts), [&](const Ref<WayPoint>& post) {
        return !IsBuried(*post) &&
               Navigation::FindPath(shelter, post->Obj().Position()).Status == PathStatus::Complete;
    });
    for (const Ref<HBotHandler>& guard : _guards) {
        if (!IsAlive(guard)) continue;
        auto post = std::find(posts.begin(), posts.end(), guard->StartWayPoint);
        if (post == posts.end() || posts.size() < 2) continue;
        Send(*guard, ++post == posts.end() ? posts.front() : *post);
    }
}
