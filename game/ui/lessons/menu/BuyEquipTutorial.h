// Leads the player to a vest. Whether he pays for it is his business: he has seen where it is sold.
#pragma once
#include "game/ui/lessons/menu/MenuLesson.h"

class BuyEquipTutorial : public MenuLesson {
    COMPONENT(BuyEquipTutorial, MenuLesson)
public:
    Ref<OutfitDataSO> Vest;

protected:
    bool HasLearnt() const override;
    Step Next() override;
};
