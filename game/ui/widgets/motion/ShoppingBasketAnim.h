// Lets an object fall from one place to another while it turns, over and over.
#pragma once
#include "engine/ui/UiRect.h"

class ShoppingBasketAnim : public Component {
    COMPONENT(ShoppingBasketAnim, Component)
public:
    Ref<UiRect> Item, StartPos, EndPos;
    float FallTime = 1;  // seconds

    void OnEnabled() override;

private:
    Routine Fall();

    RoutineHandle _falling;
};
