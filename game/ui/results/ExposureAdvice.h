// Tells who stayed out of cover until he died what he could have done.
#pragma once
#include "engine/ui/text/Label.h"

class ExposureAdvice : public Component {
    COMPONENT(ExposureAdvice, Component)
public:
    Ref<Label> View;
    std::string Advice;

    void OnEnabled() override;
};
