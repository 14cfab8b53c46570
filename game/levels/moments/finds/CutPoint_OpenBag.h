// A bag with money: a case that needs no knife.
#pragma once
#include "game/levels/moments/finds/CutPoint_OpenCase.h"

class CutPoint_OpenBag : public CutPoint_OpenCase {
    COMPONENT(CutPoint_OpenBag, CutPoint_OpenCase)
public:
    Ref<SceneObject> MoneyObject;

protected:
    void OnUserAnimationEvent(std::string key) override;
    std::string OpenEndKey() const override { return "End"; }
};
