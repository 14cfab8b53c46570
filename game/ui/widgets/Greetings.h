// Hello, in the player's language or at his time of day.
#pragma once
#include "engine/ui/text/Label.h"

// Another language every two seconds. The next start goes on where the last one ended.
class GreetingRotator : public Component {
    COMPONENT(GreetingRotator, Component)
public:
    static constexpr const char* LAST_GREETING_PREF_KEY = "LastGreetingIndex";
    Ref<Label> textMesh;
    std::vector<std::string> greetings{"Hello", "Hola", "Bonjour", "Olá", "Привет", "Hallo"};

    void OnStarted() override;

private:
    Routine Rotate();

    size_t currentIndex = 0;
};

// The greeting of the hour: the first one whose hours have come.
class Greeting : public Component {
    COMPONENT(Greeting, Component)
public:
    struct GreetingData {
        std::string GreetingText;
        int Start = 0, End = 0;  // hours; it may go over midnight
    };
    std::vector<GreetingData> Greetings;
    Ref<Label> GreetingLabel;

    const GreetingData* Find(int hour) const;

    void OnCreated() override;
};
RECORD(Greeting::GreetingData, GreetingText, Start, End)
