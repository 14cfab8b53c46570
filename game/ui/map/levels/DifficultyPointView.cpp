/*
 * Draws a difficulty as a name and a row of marks in the colour of the chosen config entry.
 */
#include "game/ui/map/levels/DifficultyPointView.h"

DESCRIBE(DifficultyPointView) {
    FIELDS(IconView, NormalColor);
    NEEDS(IconView);
}

void ShowDifficulty(const LevelDifficultyConfigSO& config, int index, Label& name,
                    const std::vector<Ref<DifficultyPointView>>& points) {
    if (config.Entries.empty()) return;
    // The index has to be a valid position in Entries.
    const LevelDifficultyConfigSO::DifficultyEntry& entry = config.Entries[size_t(index)];
    name.SetText(entry.Name);
    name.Colour = entry.Color;
    for (size_t i = 0; i < points.size(); ++i) {
        if (!points[i]) continue;
        // With four marks, index 1 colours marks 0 and 1 and resets 2 and 3.
        if (int(i) <= index) points[i]->SetColor(entry.Color);
        else points[i]->SetNormalColor();
    }
}
