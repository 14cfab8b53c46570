// The moment in the frame in which all characters stand in their final pose: weapons act then.
#pragma once

class AfterIKCallerGlobal : public Component {
    COMPONENT(AfterIKCallerGlobal, Component)
public:
    static inline Event<> UpdateEvent, LateUpdateEvent;
    static void Ensure();  // there must be one; it makes the one that is missing

    void OnFrame() override;
    void OnLateFrame() override;

private:
    bool IsCurrent();  // of several only one calls: else all weapons would act twice in a frame
};
