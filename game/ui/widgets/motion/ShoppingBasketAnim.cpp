#include "game/ui/widgets/motion/ShoppingBasketAnim.h"

#include "game/core/components/CanvasGroupFader.h"

DESCRIBE(ShoppingBasketAnim) {
    FIELDS(Item, StartPos, EndPos, FallTime);
    NEEDS(Item, StartPos, EndPos);
}

void ShoppingBasketAnim::OnEnabled() {
    Item->Obj().SetActive(false);
    StartRoutine(_falling, Fall());
}
Routine ShoppingBasketAnim::Fall() {
    Ref<SceneObject> item = &Item->Obj();
    auto fader = item->GetComponent<CanvasGroupFader>();
    while (true) {
        Item->Position = StartPos->Position;
        item->SetActive(true);
        item->SetLocalRotation({});
        co_await Seconds{0.5f};
        for (float way = 0; way < 1;) {
            way = Clamp01(way + Progress(Time::Delta, FallTime));
            Item->Position = Lerp(StartPos->Position, EndPos->Position, way);
            item->SetLocalRotation(AxisAngle({0, 0, 1}, -360 * way));
            co_await NextFrame{};
        }
        item->SetActive(false);
        if (fader) fader->Hide();
        co_await NextFrame{};
    }
}
