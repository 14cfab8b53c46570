#include "game/enemies/allies/AlliedReinforcementsSystem.h"

#include "engine/math/Random.h"
#include "engine/navigation/Navigation.h"
#include "game/core/Services.h"
#include "game/enemies/soldier/HBotHandler.h"
#include "game/enemies/soldier/HBotPrefabSetSO.h"
#include "game/enemies/soldier/HBotReplacer.h"
#include "game/player/PlayerHumanoid.h"

DESCRIBE(AlliedReinforcementsSystem) {
    FIELDS(playerWayPoints, allyPrefab, allyWayPointPrefab, runtimeRoot, spawnChance, spawnBackOffset,
           spawnSideOffset, spawnNavMeshSampleRadius, targetForwardOffset, targetSideOffset,
           targetRandomRadius, navMeshSampleRadius, intermediaryBackOffset, intermediarySideOffset,
           intermediaryRandomRadius, combatWalkChance, deactivationChance);
}

void AlliedReinforcementsSystem::OnEnabled() {
    for (const Ref<WayPoint>& point : playerWayPoints)
        if (point)
            point->EnterEvent.Add(this, [this, point](Ref<SceneObject>) { OnPlayerWayPointEntered(point); });
}
void AlliedReinforcementsSystem::OnDisabled() {
    for (const Ref<WayPoint>& point : playerWayPoints)
        if (point) point->EnterEvent.RemoveAll(this);
    ForgetMove();
}

// If anything is missing, no ally comes this time.
void AlliedReinforcementsSystem::OnPlayerWayPointEntered(Ref<WayPoint> point) {
    if (_allyDeactivated) return;
    std::optional<float> side = FindSide(*point);
    if (!side || Leaves() || !The<PlayerHumanoid>) return;
    const SceneObject& place = point->Obj();
    if (!EnsureAlly(place, *side)) return;
    Vec2 behind{intermediarySideOffset * *side, -intermediaryBackOffset};
    Vec2 beside{targetSideOffset * *side, targetForwardOffset};
    std::optional<Vec3> first = FindPlace(place, behind, intermediaryRandomRadius);
    std::optional<Vec3> last = FindPlace(place, beside, targetRandomRadius);
    if (!last) last = FindPlace(place, {beside.x, 0}, 0);
    if (!first || !last || !allyWayPointPrefab) return;
    _activeIntermediaryWayPoint = PlaceWayPoint({*first, place.Rotation()});
    _activeCombatWayPoint = PlaceWayPoint({*last, place.Rotation()});
    StartRoutine(_pendingMove, SendAlly());
}

std::optional<float> AlliedReinforcementsSystem::FindSide(const WayPoint& point) const {
    if (!point.ChildShelter || point.ChildShelter->Direction == Shelter::DirectionType::Up) return {};
    return point.ChildShelter->Direction == Shelter::DirectionType::Right ? 1.f : -1.f;
}

bool AlliedReinforcementsSystem::Leaves() {
    if (!_ally || !Random::Chance(deactivationChance)) return false;
    ForgetMove();
    _allyDeactivated = true;
    _ally->Obj().SetActive(false);
    return true;
}

// ---- The ally appears
bool AlliedReinforcementsSystem::EnsureAlly(const SceneObject& place, float side) {
    if (_ally) return true;
    if (!allyPrefab || !Random::Chance(spawnChance)) return false;
    std::optional<Vec3> position = FindSpawnPosition(place, side);
    if (!position) return false;
    SceneObject& ally = allyPrefab->Instantiate(*position, place.Rotation());
    ally.SetParentKeepingWorld(runtimeRoot.Get());
    _ally = ally.GetComponent<HBotHandler>();
    if (auto several = ally.GetComponent<HBotReplacer>(); several && several->BotSet) {
        int one = Random::Range(0, int(several->BotSet->Prefabs.size()));
        if (auto bot = several->ReplaceByIndex(one, false)) bot->Obj().SetParentKeepingWorld(&ally);
    }
    return bool(_ally);
}

std::optional<Vec3> AlliedReinforcementsSystem::FindSpawnPosition(const SceneObject& place,
                                                                  float side) const {
    Vec3 player = The<PlayerHumanoid>->Obj().Position();
    Vec3 offset = Rotate(place.Rotation(), {spawnSideOffset * side, 0, -spawnBackOffset});
    std::optional<Vec3> start = Navigation::Nearest(player + offset, spawnNavMeshSampleRadius);
    std::optional<Vec3> end = Navigation::Nearest(player, navMeshSampleRadius);
    if (!start || !end || Navigation::FindPath(*start, *end).Status != PathStatus::Complete) return {};
    return start;
}

// ---- Where he goes
std::optional<Vec3> AlliedReinforcementsSystem::FindPlace(const SceneObject& place, Vec2 offset,
                                                          float randomRadius) const {
    auto nearest = [&](Vec2 wanted) {
        Vec3 point = place.Position() + Rotate(place.Rotation(), {wanted.x, 0, wanted.y});
        return Navigation::Nearest(point, navMeshSampleRadius);
    };
    if (randomRadius > 0)
        if (auto found = nearest(offset + Random::InDisc() * randomRadius)) return found;
    return nearest(offset);
}

Ref<WayPoint> AlliedReinforcementsSystem::PlaceWayPoint(Pose pose) {
    _allyWayPointIndex = (_allyWayPointIndex + 1) % 2;
    Ref<WayPoint>& point = _allyWayPoints[_allyWayPointIndex];
    if (!point) {
        SceneObject& made = allyWayPointPrefab->Instantiate();
        made.SetParentKeepingWorld(runtimeRoot.Get());
        point = made.GetComponent<WayPoint>();
    }
    point->Obj().SetPose(pose);
    return point;
}

// The ally first runs to a place behind the player, then to the player's side.
Routine AlliedReinforcementsSystem::SendAlly() {
    co_await NextFrame{};  // by then a new ally has started
    if (!_ally || !_ally->Target) co_return;
    using Self = AlliedReinforcementsSystem;
    HumanoidMotion& motion = *_ally->Target->Controlled->Motion;
    motion.DestinationEvent.Remove(this, &Self::OnAllyIntermediaryDestination);
    motion.DestinationEvent.Add(this, &Self::OnAllyIntermediaryDestination);
    _ally->GoToRun(_activeIntermediaryWayPoint);
}
void AlliedReinforcementsSystem::OnAllyIntermediaryDestination() {
    ForgetMove();
    if (Random::Chance(combatWalkChance)) _ally->GoToWalk(_activeCombatWayPoint);
    else _ally->GoToRun(_activeCombatWayPoint);
}
void AlliedReinforcementsSystem::ForgetMove() {
    StopRoutine(_pendingMove);
    if (_ally && _ally->Target) _ally->Target->Controlled->Motion->DestinationEvent.RemoveAll(this);
}
