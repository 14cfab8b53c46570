// What the player is told about the attacker who has stopped him.
#pragma once

class Threat : public Component {
    COMPONENT(Threat, Component)
public:
    std::string Name;     // as at the start of a sentence: "A tin hat"
    std::string Advice;   // what helps against it
    bool Blasts = false;  // it kills by blasts, not by shots
};
