/*
 * Merges the meshes of listed renderers into one new child object. Bake collects each mesh with
 * its place in the world, retires its source, then merges the parts and adds a collider if wanted.
 * RuntimeMeshBaker starts this for the groups it finds, inactive ones included.
 */
#include "game/ambient/RuntimeMeshBaking.h"

#include "engine/physics/Collider.h"

DESCRIBE(RuntimeBakedGroup) {
    FIELDS(ShadowCast, ShadowReceive, AddCollider, DeleteSources, SourcesAs, DisableBake, BakeList);
    METHODS(Bake, RemoveMissings);
}
DESCRIBE(RuntimeMeshBaker) {
    FIELDS(AutoBakeOnAwake);
    METHODS(Bake);
}

void RuntimeBakedGroup::Bake() {
    if (DisableBake || BakeList.empty()) return;
    SceneObject& baked = World::Create("baked_" + Obj().Name);
    // The parts are merged by their world transforms, so the new object must not be shifted by its
    // parent's pose.
    baked.SetParentKeepingWorld(&Obj());
    auto renderer = baked.AddComponent<MeshRenderer>();
    renderer->SetShadowMode(ShadowCast);
    renderer->ReceivesShadows = ShadowReceive;
    // The merged mesh has one material, the first entry's, whatever the others use.
    if (BakeList[0]) renderer->Material = BakeList[0]->Material;

    std::vector<std::pair<MeshRef, Affine>> parts;
    bool failed = false;
    for (auto& source : BakeList) {
        if (!source) continue;
        if (source->Mesh) {
            // Taken before Retire, which may destroy the source.
            parts.emplace_back(source->Mesh, source->Obj().World());
            Retire(*source);
        } else {
            LogError(*source, "Cannot Read: {0}", source->Obj().Name);
            failed = true;
        }
    }
    if (failed) return;
    auto mesh = Merge(parts);
    renderer->Mesh = mesh;
    if (AddCollider) {
        auto collider = baked.AddComponent<MeshCollider>();
        // Off until its mesh is set, so that it is switched on with its triangles in place.
        collider->SetEnabled(false);
        collider->Mesh = TrianglesOf(*mesh);
        collider->SetEnabled(true);
    }
    _isBaked = true;
}

// DeleteSources chooses between destroying and switching off, SourcesAs between the whole object
// and its renderer. In the latter case the object's other components stay.
void RuntimeBakedGroup::Retire(MeshRenderer& source) const {
    bool isWhole = SourcesAs == ActionWithTypes::Object;
    if (DeleteSources && isWhole) World::Destroy(source.Obj());
    else if (DeleteSources) World::Destroy(source);
    else if (isWhole) source.Obj().SetActive(false);
    else source.SetEnabled(false);
}

void RuntimeBakedGroup::RemoveMissings() {
    std::vector<Ref<MeshRenderer>> there;
    for (size_t i = 0; i < BakeList.size(); ++i) {
        // The index logged is the place in the old list: from A, a missing one and B, it reports 1
        // and keeps A and B.
        if (BakeList[i]) there.push_back(BakeList[i]);
        else LogInfo(*this, "Missing in BakeList {0} - index = {1}", Obj().Name, i);
    }
    BakeList = std::move(there);
}

void RuntimeMeshBaker::OnCreated() {
    if (AutoBakeOnAwake) Bake();
}

void RuntimeMeshBaker::Bake() {
    for (auto& group : World::FindAll<RuntimeBakedGroup>(Inactive::Include)) group->Bake();
}
