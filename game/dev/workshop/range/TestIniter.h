// Loads the things of the shops where no game has started.
#pragma once

class TestIniter : public Component {
    COMPONENT(TestIniter, Component)
public:
    void OnCreated() override;
};
