// Tells at the start whether the campaign has come to one of these levels.
#pragma once

class EnableLevelRange : public Component {
    COMPONENT(EnableLevelRange, Component)
public:
    int MinLevelIndex = 0, MaxLevelIndex = 2;  // both included
    Hook<> EnableEvent, DeactiveEvent;

    void OnCreated() override;
};
