/*
 * Handles the keys of the bag's animation in place of the case's own handler, while the offer, the
 * reward and the waiting stay in CutPoint_OpenCase.
 */
#include "game/levels/moments/finds/CutPoint_OpenBag.h"

#include "game/characters/body/HumanoidBody.h"
#include "game/characters/ik/HumanoidIK.h"

DESCRIBE(CutPoint_OpenBag) {
    FIELDS(MoneyObject);
    NEEDS(MoneyObject);
}

void CutPoint_OpenBag::OnUserAnimationEvent(std::string key) {
    if (key == "StartOpen") {
        SetCamera(OpenCameraPosition, OpenCameraFlyTime);
        PlaySound(CaseOpenAudio);
    }
    if (key == "Get") _actor->Body->IKController->PlaceInToRightHand(MoneyObject, nullptr);
}
