// Shows a tank's movement: its body rocks, its tracks and rollers run, and it leaves marks on the ground.
#pragma once
#include "engine/render/MeshRenderer.h"
#include "engine/render/effects/SkidMarks.h"
#include "game/enemies/tank/vehicle/TankVisualExhaust.h"

class TankVisual : public Component {
    COMPONENT(TankVisual, Component)
public:
    Ref<SceneObject> Body;    // tilts: about its own z when the speed changes, about its own x in turns
    Ref<SceneObject> Turret;  // thrown off at the end

    // ---- Degrees
    float BodyTiltSmooth = 1;            // how fast it follows, per second
    float BodyPitchPerAcceleration = 4;  // for each metre per second squared
    float BodyMaxPitch = 10;
    float BodyRollPerTurn = 0.2f;  // for each degree per second
    float BodyMaxRoll = 8;
    float BodyRecoilPitch = 4;  // for each shot
    float BodyMaxRecoilPitch = 12;
    float BodyRecoilReturnSpeed = 8;  // per second

    // ---- Both sides
    Ref<MeshRenderer> TrackLeftRenderer, TrackRightRenderer;
    Ref<SceneObject> TrackPivotLeft, TrackPivotRight;  // each track runs as far as its pivot moves
    std::string TrackTextureProperty = "_BaseMap";     // the texture that runs with the track
    Vec2 TrackLeftUvPerMeter{0, 1}, TrackRightUvPerMeter{0, 1};
    std::vector<Ref<SceneObject>> RollersLeft, RollersRight;  // turn about their own z
    float RollerRotatePerMeter = 360;
    Ref<SkidMarks> SkidLeft, SkidRight;
    float SkidLeftSize = 1, SkidRightSize = 1;

    Ref<TankVisualExhaust> Exhaust;

    void Init(Ref<TankVehicle> tank);
    void SetDestroyed();

    void OnStarted() override;
    void OnLateFrame() override;

private:
    struct Track {
        Vec3 LastPosition;
        Vec2 UvOffset;
        int SkidLastIndex = -1;
    };

    void OnWeaponFire();
    void TiltBody(float acceleration);
    Vec3 RecoilAxis() const;
    void RunTrack(Track&, const Ref<SceneObject>& pivot, const Ref<MeshRenderer>&, Vec2 uvPerMeter,
                  const std::vector<Ref<SceneObject>>& rollers);
    static void Mark(Track&, const Ref<SkidMarks>&, const Ref<SceneObject>& pivot, float size);

    Ref<TankVehicle> _tank;
    Quat _bodyStartLocalRotation, _bodyTilt;  // the tilt excludes the recoil, which is quicker
    float _lastMoveSpeed = 0, _bodyRecoilPitch = 0;
    Track _trackLeft, _trackRight;
};
