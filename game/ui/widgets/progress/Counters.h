// Numbers that count up and roll to a new value.
#pragma once
#include "engine/math/Curve.h"
#include "engine/ui/text/Label.h"

// Counts once from one number to another. Its text is hidden until the first count.
class TextCounter : public Component {
    COMPONENT(TextCounter, Component)
public:
    Ref<Label> TextView;
    Curve FillCurve;  // the part counted so far, over time from 0 to 1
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

// Rolls from the current number to each new one, in real time.
class ValueCounterView : public Component {
    COMPONENT(ValueCounterView, Component)
public:
    Ref<Label> View;
    int Value = 0;  // the number that the running roll started from
    float AnimationTime = 1;

    void SetValue(int value, bool animated);
    void ApplyBufferedValue();  // jumps to the final number

    void OnDisabled() override;

private:
    Routine Roll(int from, int to);
    void ShowNumber(int number);

    int _bufferedTargetValue = 0;  // the last number requested
    RoutineHandle _roll;
};
