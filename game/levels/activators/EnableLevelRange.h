// Tells the scene at the start whether the campaign's current level is in this range.
#pragma once

class EnableLevelRange : public Component {
    COMPONENT(EnableLevelRange, Component)
public:
    int MinLevelIndex = 0, MaxLevelIndex = 2;  // both included
    Hook<> EnableEvent, DeactiveEvent;

    void OnCreated() override;
};
