// Numbers that count up and roll to a new value.
#pragma once
#include "engine/math/Curve.h"
#include "engine/ui/text/Label.h"

// Counts once from one number to another. Its text is seen from the first count on.
class TextCounter : public Component {
    COMPONENT(TextCounter, Component)
public:
    Ref<Label> TextView;
    Curve FillCurve;  // the part that is counted, over time from 0 to 1
    int StartValue = 0, EndValue = 0;
    float CountingTime = 0;  // seconds
    bool CountOnEnable = false;

    void StartCounting() { StartRoutine(_counting, Count()); }
    void SetValue(int value);

    void OnCreated() override { SetValue(StartValue); }
    void OnEnabled() override;
    void OnDisabled() override;

private:
    Routine Count();

    RoutineHandle _counting;
};

// Rolls from the number that it shows to each new one, in real time.
class ValueCounterView : public Component {
    COMPONENT(ValueCounterView, Component)
public:
    Ref<Label> View;
    int Value = 0;  // where the running roll began
    float AnimationTime = 1;

    void SetValue(int value, bool animated);
    void ApplyBufferedValue();  // at its goal at once

    void OnDisabled() override;

private:
    Routine Roll(int from, int to);
    void ShowNumber(int number);

    int _bufferedTargetValue = 0;  // the last one asked for
    RoutineHandle _roll;
};
