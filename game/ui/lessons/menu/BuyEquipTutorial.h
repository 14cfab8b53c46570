// Leads the player to a vest. He needn't buy it: the lesson is only where it is sold.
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
