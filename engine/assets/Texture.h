// Large pictures: read from a file, set by code, or drawn by the renderer.
#pragma once
#include "engine/assets/Picture.h"
#include "engine/content/Content.h"

namespace eng {

// What does not fit into the atlas of the interface, or lies on a surface in the world.
class Texture : public Asset {
    COMPONENT(Texture, Asset)
public:
    std::string File;   // PNG, below the content folder; none for what is drawn or set by code
    unsigned Id = 0;    // 0: nothing to show yet
    unsigned NeedId();  // for who is about to draw it
    int Width = 0, Height = 0;

    ~Texture() override;
    unsigned ShownId();                       // reads the file on first use
    void SetPixels(Picture);                  // may be called again at any time
    Picture TakePixels();                     // those of a file go: who asks next reads it again
    int Version() const { return _version; }  // another one for other pixels
    static Texture* WithPixels(unsigned id);

private:
    Picture ReadFile() const;

    Picture _pixels;
    int _version = 0;
};

}  // namespace eng
