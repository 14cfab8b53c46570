// The one place for "back": Escape, "Pad B" and a phone's back key. Each press closes what lies in front: a
// dialog, then what a screen opened within its host. A control that names the key itself goes before.
#pragma once

// A page that can go one step back by itself.
class IBackStep {
public:
    virtual ~IBackStep() = default;
    virtual bool TryBack() = 0;  // false: there is nothing to go back from
};

class BackKey : public Component {
    COMPONENT(BackKey, Component)
public:
    std::vector<std::string> Keys{"Escape", "AC Back", "Pad B"};
    Hook<> NothingOpenEvent;

    void Back();

    void OnFrame() override;

private:
    static bool CloseDialog();
    static bool GoBackInScreen();
};
