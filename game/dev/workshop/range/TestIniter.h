// Loads the shops' items in scenes that run without a started game.
#pragma once

class TestIniter : public Component {
    COMPONENT(TestIniter, Component)
public:
    void OnCreated() override;
};
