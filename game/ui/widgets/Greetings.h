// Labels that greet the player: in changing languages, or by the time of day.
#pragma once
#include "engine/ui/text/Label.h"

// Changes the language every two seconds. The next run of the game continues where the last one ended.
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

// Shows the first greeting whose hours have begun.
class Greeting : public Component {
    COMPONENT(Greeting, Component)
public:
    struct GreetingData {
        std::string GreetingText;
        int Start = 0, End = 0;  // hours; the range may cross midnight
    };
    std::vector<GreetingData> Greetings;
    Ref<Label> GreetingLabel;

    const GreetingData* Find(int hour) const;

    void OnCreated() override;
};
RECORD(Greeting::GreetingData, GreetingText, Start, End)
