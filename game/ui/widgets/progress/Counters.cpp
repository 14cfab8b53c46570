/*
 * Both counters write whole numbers to a label from a routine that advances each frame:
 * TextCounter along a curve in game time, ValueCounterView evenly in real time. The latter keeps
 * the requested number apart from Value, so an interrupted roll can still jump to its end.
 */
#include "game/ui/widgets/progress/Counters.h"

#include "game/app/config/GameConfig.h"

DESCRIBE(TextCounter) {
    FIELDS(TextView, FillCurve, StartValue, EndValue, CountingTime, CountOnEnable);
    NEEDS(TextView);
    METHODS(StartCounting, SetValue);
}
DESCRIBE(ValueCounterView) {
    FIELDS(View, AnimationTime);
    NEEDS(View);
    METHODS(ApplyBufferedValue);
}

void TextCounter::SetValue(int value) {
    TextView->SetText(GameConfig::FormatNumber(value));
}
void TextCounter::OnEnabled() {
    if (CountOnEnable) StartCounting();
}
void TextCounter::OnDisabled() {
    StopRoutine(_counting);
    if (TextView) TextView->Obj().SetActive(false);
}

Routine TextCounter::Count() {
    TextView->Obj().SetActive(true);
    // A CountingTime of zero skips the loop and shows EndValue at once.
    for (float progress = 0; CountingTime > 0 && progress < 1;) {
        progress += Time::Delta / CountingTime;
        double part = Clamp01(FillCurve.At(progress));
        // Taken in double, as the difference of two ints may not fit an int.
        SetValue(int(StartValue + (double(EndValue) - StartValue) * part));
        co_await NextFrame{};
    }
    SetValue(EndValue);
}

void ValueCounterView::SetValue(int value, bool animated) {
    // Settles the previous roll first: if 50 arrives during a roll from 10 to 20, the new one runs
    // from 20 to 50.
    ApplyBufferedValue();
    _bufferedTargetValue = value;
    if (animated && Obj().Active()) StartRoutine(_roll, Roll(Value, value));
    else ApplyBufferedValue();
}
void ValueCounterView::ApplyBufferedValue() {
    StopRoutine(_roll);
    Value = _bufferedTargetValue;
    ShowNumber(Value);
}
void ValueCounterView::OnDisabled() {
    if (View) ApplyBufferedValue();
}

void ValueCounterView::ShowNumber(int number) {
    View->SetText(GameConfig::FormatNumber(number));
}
Routine ValueCounterView::Roll(int from, int to) {
    constexpr float kShortest = 0.001f;
    for (float part = 0; part < 1; co_await NextFrame{}) {
        part = MoveToward(part, 1, Time::RealDelta / (AnimationTime > 0 ? AnimationTime : kShortest));
        ShowNumber(int(std::floor(from + (double(to) - from) * part)));
    }
    Value = _bufferedTargetValue;
    ShowNumber(Value);
}
