// Handles "back" for the whole game: Escape, "Pad B" and a phone's back key. Each press closes the front-most
// dialog, or else goes back one screen. Controls that name the key themselves take precedence.
#pragma once

// A page that can go one step back by itself.
class IBackStep {
public:
    virtual ~IBackStep() = default;
    virtual bool TryBack() = 0;  // false: there was no step to go back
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
