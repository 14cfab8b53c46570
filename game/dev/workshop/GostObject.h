// Shows reference pictures on top of the screen: the PNG files of one folder, switched with the arrow keys.
#pragma once
#include "engine/ui/pictures/Image.h"

class GostObject : public Component {
    COMPONENT(GostObject, Component)
public:
    std::string _selectedFolder;  // a full path, or one below the content's folder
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
