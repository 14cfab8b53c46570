#pragma once

// Gives the SDK's localization some texts, and switches to the next language with each tap.
class LanguageSample : public Component {
    COMPONENT(LanguageSample, Component)
public:
    std::string Translations;  // a file in the content

    void OnCreated() override;
    void Next();

private:
    int _language = 0;
};
