// Mixes the views of the virtual cameras on its children by their weights. The children are never shown
// alone.
#pragma once
#include "engine/render/camera/VirtualCamera.h"

namespace eng {

class MixingCamera : public VirtualCameraBase {
    COMPONENT(MixingCamera, VirtualCameraBase)
public:
    std::vector<float> Weights;  // one for each child with a camera, in their order; 0 where none is given

    void SetWeight(int child, float weight);
    CameraShot Take(float seconds) override;
};

}  // namespace eng
