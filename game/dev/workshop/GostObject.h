// Lays reference pictures over the screen: the PNG files of one folder, turned over with the arrow keys.
#pragma once
#include "engine/ui/pictures/Image.h"

class GostObject : public Component {
    COMPONENT(GostObject, Component)
public:
    std::string _selectedFolder;  // anywhere, or below the content's own
    std::vector<std::unique_ptr<Texture>> Images;
    Ref<RawImage> Viewport;

    void Init();
    void OnSelectFolder(std::string path);
    void LoadImages();
    void PreviousGost();
    void NextGost();
    void SetImage(int index);
    void OnColorChange(Colour colour) {
        if (Viewport) Viewport->Colour = colour;
    }

    void OnFrame() override;

private:
    int _imageIndex = 0;
    bool _inited = false;
};
