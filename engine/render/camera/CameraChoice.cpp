#include "engine/render/camera/CameraChoice.h"

#include "engine/render/camera/MixingCamera.h"

namespace eng {

namespace {

struct Candidate {
    VirtualCameraBase* Camera;
    int Priority;   // as of the last check
    uint64_t Turn;  // grows with each camera that is enabled or gets a higher priority
};
std::vector<Candidate> gCandidates;
uint64_t gLastTurn = 0;

}  // namespace

void CameraChoice::Add(VirtualCameraBase& camera) {
    gCandidates.push_back({&camera, camera.Priority, ++gLastTurn});
}
void CameraChoice::Remove(VirtualCameraBase& camera) {
    std::erase_if(gCandidates, [&](const Candidate& candidate) { return candidate.Camera == &camera; });
}
VirtualCameraBase* CameraChoice::Best() {
    const Candidate* best = nullptr;
    for (Candidate& candidate : gCandidates) {
        const SceneObject* parent = candidate.Camera->Obj().Parent();
        if (parent && parent->GetComponent<MixingCamera>()) continue;
        int before = std::exchange(candidate.Priority, candidate.Camera->Priority);
        if (candidate.Priority > before) candidate.Turn = ++gLastTurn;
        if (!best || std::pair(candidate.Priority, candidate.Turn) > std::pair(best->Priority, best->Turn))
            best = &candidate;
    }
    return best ? best->Camera : nullptr;
}

}  // namespace eng
