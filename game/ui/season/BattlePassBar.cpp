#include "game/ui/season/BattlePassBar.h"

static float Part(float from, float to, float value) {
    return from == to ? 0 : std::clamp((value - from) / (to - from), 0.f, 1.f);
}

float BattlePassBar::LastStep() const {
    size_t count = Required.size();
    return count > 1 ? Required[count - 1] - Required[count - 2] : std::max(Required[0], 1.f);
}

float BattlePassBar::FillFor(float points) const {
    if (Required.empty() || NearlyEqual(Top, Bottom)) return 0;
    float y = Lerp(Top, Centres[0], Part(0, Required[0], points));
    for (size_t i = 0; i < Required.size() && points > Required[i]; ++i) {
        bool isLast = i + 1 == Required.size();
        float next = isLast ? Required[i] + LastStep() : Required[i + 1];
        y = Lerp(Centres[i], isLast ? Bottom : Centres[i + 1], Part(Required[i], next, points));
    }
    return Part(Top, Bottom, y);
}

float BattlePassBar::PointsFor(float fill) const {
    if (Required.empty()) return 0;
    float y = Lerp(Top, Bottom, std::clamp(fill, 0.f, 1.f));
    if (y >= Centres[0]) return Required[0] * Part(Top, Centres[0], y);
    for (size_t i = 0; i + 1 < Centres.size(); ++i)
        if (y >= Centres[i + 1])
            return Lerp(Required[i], Required[i + 1], Part(Centres[i], Centres[i + 1], y));
    return Required.back() + LastStep() * Part(Centres.back(), Bottom, y);
}
