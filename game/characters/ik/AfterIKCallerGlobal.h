// The moment in the frame when all characters have their final pose: weapons act then.
#pragma once

class AfterIKCallerGlobal : public Component {
    COMPONENT(AfterIKCallerGlobal, Component)
public:
    static inline Event<> UpdateEvent, LateUpdateEvent;
    static void Ensure();  // creates this component if the game has none yet

    void OnFrame() override;
    void OnLateFrame() override;

private:
    bool IsCurrent();  // only one may raise the events, or all weapons would act twice in a frame
};
