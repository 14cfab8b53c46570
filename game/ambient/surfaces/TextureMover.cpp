#include "game/ambient/surfaces/TextureMover.h"

DESCRIBE(TextureMover) {
    FIELDS(GetRenderer, MoveVelocity);
    NEEDS(GetRenderer);
}

void TextureMover::OnFrame() {
    _offset += MoveVelocity * Time::Delta;
    Colour place = GetRenderer->MaterialValue("_BaseMap_ST");
    GetRenderer->Overrides.Set("_BaseMap_ST", Colour{place.r, place.g, _offset.x, _offset.y});
}
