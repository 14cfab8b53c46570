#include "game/player/camera/sight/AimClearance.h"

#include "game/characters/Humanoid.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/ik/HumanoidIK.h"

bool AimClearance::IsBeside(const Humanoid& who, Vec3 eye, float side) {
    constexpr float kShoulder = 0.32f, kHelmet = 0.3f;  // metres beside and above his head
    Vec3 aim = who.Body->IKController->LookAtPoint->Position() - eye, head = who.Body->Head->Position() - eye;
    Vec3 ahead = Normalized(Flat(aim)), right = Cross({0, 1, 0}, ahead);
    float part = Dot(head, ahead) / Dot(aim, ahead);  // where the line of sight passes him, 0 to 1
    if (part < 0 || part > 1 || aim.y * part > head.y + kHelmet) return true;
    return Dot(head, right) * side < -kShoulder;
}
