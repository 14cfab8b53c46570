/*
 * Swaps the colours for Ink while enabled and restores them afterwards. The saved colours are
 * matched by position, labels first, so both lists must stay unchanged in between.
 */
#include "game/ui/widgets/pictures/InkOnPaper.h"

DESCRIBE(InkOnPaper) {
    FIELDS(Labels, Images, Ink);
}

void InkOnPaper::OnEnabled() {
    _before.clear();
    for (const Ref<Label>& label : Labels) _before.push_back(std::exchange(label->Colour, Ink));
    for (const Ref<Image>& image : Images) _before.push_back(std::exchange(image->Colour, Ink));
}
void InkOnPaper::OnDisabled() {
    size_t next = 0;
    for (const Ref<Label>& label : Labels) {
        if (label) label->Colour = _before[next];
        // Counts missing labels too, or later colours would shift.
        ++next;
    }
    for (const Ref<Image>& image : Images) {
        if (image) image->Colour = _before[next];
        ++next;
    }
}
