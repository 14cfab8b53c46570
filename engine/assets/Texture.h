// Large pictures: read from a file, set by code, or drawn by the renderer.
#pragma once
#include "engine/assets/Picture.h"
#include "engine/content/Content.h"

namespace eng {

// A picture that doesn't fit into the interface's atlas, or that lies on a surface in the world.
class Texture : public Asset {
    COMPONENT(Texture, Asset)
public:
    std::string File;   // PNG, below the content folder; empty if drawn or set by code
    unsigned Id = 0;    // 0: nothing to show yet
    unsigned NeedId();  // for the renderer: makes an Id if there is none
    int Width = 0, Height = 0;

    ~Texture() override;
    unsigned ShownId();                       // reads the file on first use
    void SetPixels(Picture);                  // may be called again at any time
    Picture TakePixels();                     // frees a file's pixels; the next call reads it again
    int Version() const { return _version; }  // grows with each change of the pixels
    static Texture* WithPixels(unsigned id);

private:
    Picture ReadFile() const;

    Picture _pixels;
    int _version = 0;
};

}  // namespace eng
