/*
 * Finds the bombers of a formation and restores them between flights. The named ones come first;
 * if there are none, the direct children are taken instead. The reset component records each
 * bomber once, when it is created, and uses that record at every release, so it must be created
 * while all bombers are in their places.
 */
#include "game/ambient/airwar/aircraft/BackgroundBomberFormation.h"

#include "game/ambient/airwar/aircraft/BomberCrashFx.h"

DESCRIBE(BackgroundBomberFormationHeader) {
    FIELDS(bomberReferences);
    METHODS(CollectBomberReferencesFromChildren);
}
DESCRIBE(BackgroundBomberFormationPoolReset) {}

// ---- Who flies in it
using BomberReference = BackgroundBomberFormationHeader::BomberReference;

std::vector<BomberReference> BackgroundBomberFormationHeader::ChildrenOf(const SceneObject& formation) {
    std::vector<BomberReference> bombers;
    for (SceneObject* child : formation.Children())
        bombers.push_back({child, child->GetComponentInChildren<BomberCrashFx>(Inactive::Include)});
    return bombers;
}

void BackgroundBomberFormationHeader::CollectBomberReferencesFromChildren() {
    bomberReferences = ChildrenOf(Obj());
}

// Skips references whose bomber is gone. The result is empty without a header too, and callers
// then turn to the children.
std::vector<BomberReference> BackgroundBomberFormationHeader::NamedBombers(const SceneObject& formation) {
    std::vector<BomberReference> bombers;
    if (auto header = formation.GetComponent<BackgroundBomberFormationHeader>())
        for (const BomberReference& reference : header->bomberReferences)
            if (reference.bomber) bombers.push_back(reference);
    return bombers;
}

// ---- Back into place
void BackgroundBomberFormationPoolReset::OnCreated() {
    auto bombers = BackgroundBomberFormationHeader::NamedBombers(Obj());
    if (bombers.empty()) bombers = BackgroundBomberFormationHeader::ChildrenOf(Obj());
    for (const BomberReference& one : bombers) {
        const SceneObject& bomber = *one.bomber;
        initialStates.push_back({one.bomber, bomber.Parent(), bomber.LocalPosition(), bomber.LocalRotation(),
                                 bomber.LocalScale(), bomber.ActiveSelf(), one.crashFx});
    }
}

// Undoes what a fall changed: a bomber that was detached and hidden is back under its parent, and
// active if it was at first. Bombers destroyed since then are skipped.
void BackgroundBomberFormationPoolReset::ResetForPoolRelease() {
    for (const BomberInitialState& state : initialStates) {
        if (!state.bomber) continue;
        SceneObject& bomber = *state.bomber;
        // Comes before the local values, which are relative to the parent. If the old parent is
        // gone, the formation takes its place.
        bomber.SetParent(state.parent ? state.parent.Get() : &Obj());
        bomber.SetLocalPosition(state.localPosition);
        bomber.SetLocalRotation(state.localRotation);
        bomber.SetLocalScale(state.localScale);
        bomber.SetActive(state.activeSelf);
        if (state.crashFx) state.crashFx->ResetForPoolRelease();
    }
}
