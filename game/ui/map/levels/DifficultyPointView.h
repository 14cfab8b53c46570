// One of the marks in a row that shows a difficulty.
#pragma once
#include "engine/ui/pictures/Image.h"
#include "engine/ui/text/Label.h"
#include "game/levels/difficulty/LevelDifficultyConfigSO.h"

class DifficultyPointView : public Component {
    COMPONENT(DifficultyPointView, Component)
public:
    Ref<Image> IconView;
    Colour NormalColor;

    void SetNormalColor() { IconView->Colour = NormalColor; }
    void SetColor(Colour colour) { IconView->Colour = colour; }
};

// Shows the difficulty's name, and colours all marks up to its own.
void ShowDifficulty(const LevelDifficultyConfigSO&, int index, Label& name,
                    const std::vector<Ref<DifficultyPointView>>& points);
