/*
 * Keeps one virtual camera for each group and lets priorities tell CameraBrain which one to show.
 * SetCamera and ClearLayer change the priorities and the blend time, and the picture follows when
 * OnLateFrame updates the brain. SetLookAt works on the highest group that holds a VirtualCamera.
 */
#include "game/player/camera/main/MainCameraSM.h"

#include "game/core/Order.h"
#include "game/core/Services.h"

DESCRIBE(MainCameraSM) {
    FIELDS(Brain);
    METHODS((SetCamera, Ref<SceneObject>, CameraGroups, float), ClearLayer, SetLookAt);
    ORDER(Order::Unique);
    LATE_ORDER(LateOrder::CameraRig);
}

void MainCameraSM::OnCreated() {
    // A second instance destroys itself before it touches the brain, so the first one stays in
    // charge.
    if (The<MainCameraSM> && The<MainCameraSM> != this) return World::Destroy(Obj());
    The<MainCameraSM> = this;
    if (!Brain) Brain = World::Find<CameraBrain>();
    if (Brain) Brain->ManualUpdate = true;
}
// Runs late, when everything that the cameras follow has its place.
void MainCameraSM::OnLateFrame() {
    if (Brain) Brain->Update();
}

// ---- Groups
void MainCameraSM::SetCamera(Ref<VirtualCameraBase> camera, CameraGroups group, float blendTime) {
    if (!camera || group == CameraGroups::None) return;
    if (Brain) Brain->DefaultBlendTime = blendTime;
    Ref<VirtualCameraBase>& place = _groups[size_t(group)];
    // Lowered before the new priority is set: if the same camera is given again, it must end with
    // the group's priority and not with -1.
    if (place) place->Priority = -1;
    camera->Obj().SetActive(true);
    // Default gets 100, Base 200, Override 300 and Cinematic 400, so a group outranks those below
    // it and any dropped camera at -1.
    camera->Priority = _layerSize * (int(group) + 1);
    place = camera;
}
void MainCameraSM::SetCamera(Ref<SceneObject> object, CameraGroups group, float blendTime) {
    if (object) SetCamera(object->GetComponent<VirtualCameraBase>(), group, blendTime);
}
void MainCameraSM::ClearLayer(CameraGroups group, float blend) {
    if (group == CameraGroups::None) return;
    // The brain has one default blend time for all groups, so a later call overwrites an earlier
    // one, even if the group to clear is already empty.
    if (Brain) Brain->DefaultBlendTime = blend;
    if (auto camera = std::exchange(_groups[size_t(group)], nullptr)) camera->Priority = -1;
}

int MainCameraSM::GetActiveGroup() const {
    int group = int(_groups.size()) - 1;
    while (group >= 0 && !Cast<VirtualCamera>(_groups[size_t(group)].Get())) --group;
    return group;
}
Ref<VirtualCamera> MainCameraSM::GetActiveLayerCamera() const {
    int group = GetActiveGroup();
    return group < 0 ? nullptr : Cast<VirtualCamera>(_groups[size_t(group)].Get());
}

void MainCameraSM::SetLookAt(Ref<SceneObject> target, float damping) {
    Ref<VirtualCamera> camera = GetActiveLayerCamera();
    if (!camera) return;
    if (damping >= 0) camera->HorizontalDamping = camera->VerticalDamping = damping;
    camera->LookAt = target;
}

// ---- The real camera
void MainCameraSM::SetPositionOfRenderCamera(SceneObject& to) const {
    if (Ref<Camera> camera = RenderCamera()) to.SetPose(camera->Obj().Pose());
}
void MainCameraSM::CloneParamsOfRenderCamera(VirtualCamera& to) const {
    SetPositionOfRenderCamera(to.Obj());
    if (Ref<Camera> camera = RenderCamera()) to.FieldOfView = camera->FieldOfView;
}
