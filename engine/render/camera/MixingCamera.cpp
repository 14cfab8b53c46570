#include "engine/render/camera/MixingCamera.h"

namespace eng {

DESCRIBE(MixingCamera) {
    FIELDS(Weights);
    METHODS(SetWeight);
}

void MixingCamera::SetWeight(int child, float weight) {
    if (child < 0) return;
    if (Weights.size() <= size_t(child)) Weights.resize(size_t(child) + 1);
    Weights[size_t(child)] = weight;
}

CameraShot MixingCamera::Take(float seconds) {
    CameraShot shot{Obj().Pose()};
    float sum = 0;
    size_t index = 0;
    for (SceneObject* child : Obj().Children()) {
        auto camera = child->GetComponent<VirtualCameraBase>();
        if (!camera) continue;
        float weight = index < Weights.size() ? std::max(Weights[index], 0.f) : 0;
        ++index;
        if (weight <= 0) continue;
        sum += weight;
        shot = Mix(shot, camera->Take(seconds), weight / sum);
    }
    return shot;
}

}  // namespace eng
