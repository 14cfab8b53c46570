// The virtual cameras that could be shown. Only the rig's own sources include it.
#pragma once
#include "engine/render/camera/VirtualCamera.h"

namespace eng::CameraChoice {

void Add(VirtualCameraBase&);
void Remove(VirtualCameraBase&);
VirtualCameraBase* Best();  // null when there is none

}  // namespace eng::CameraChoice
