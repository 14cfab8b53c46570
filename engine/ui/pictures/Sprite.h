// Small pictures for the interface, which share the atlas.
#pragma once
#include "engine/assets/Texture.h"
#include "engine/ui/pictures/Atlas.h"

namespace eng {

// A picture file: ui/panel.asset holds  Sprite File="ui/panel.png" Border=16
class Sprite : public Asset {
    COMPONENT(Sprite, Asset)
public:
    std::string File;         // PNG, below the content folder
    Sides Border;             // pixels that keep their size in a sliced image
    float PixelsPerUnit = 1;  // 2 for a picture drawn at double size

    // `shrink`: how many of the sprite's pixels fall on one screen pixel. Small pictures are drawn from
    // halved copies, else their edges would be ragged. Loads the file on first use; a white patch when it
    // cannot be read.
    const AtlasPicture& Picture(float shrink);
    Vec2 Size();  // in canvas units

private:
    struct Level {
        int Width = 0, Height = 0;
        std::vector<uint8_t> Pixels;  // premultiplied; empty once the scene that needed them has ended
        AtlasPicture Picture;
        void MakeHalf(const Level& full);
    };
    void Load();
    void ForgetPixels();
    friend class SpritePixels;
    std::vector<Level> _levels;
};

}  // namespace eng
