// What a player hears about an attacker who has stopped him.
#pragma once

class Threat : public Component {
    COMPONENT(Threat, Component)
public:
    std::string Name;     // as a sentence begins: "A tin hat"
    std::string Advice;   // what helps against it
    bool Blasts = false;  // it kills by blasts, not by shots
};
