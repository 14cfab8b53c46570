#pragma once
#include "engine/ui/controls/Control.h"
#include "engine/ui/pictures/Image.h"
#include "engine/ui/text/Label.h"

namespace eng {

struct DropdownOption {
    std::string Text;
    Ref<Sprite> Picture;
};
RECORD(DropdownOption, Text, Picture)

// Shows the chosen option; a press opens the list of all, a press elsewhere closes it.
class Dropdown : public Control, public IPointerClick {
    COMPONENT(Dropdown, Control)
public:
    std::vector<DropdownOption> Options;
    int Chosen = 0;
    Ref<Label> Caption;
    Ref<Image> Picture;
    Ref<UiRect> List;  // an inactive panel with a layout group; shown in front of everything while it is open
    Ref<Prefab> Row;   // has a Button, and a Label and an Image below it named Text and Picture
    Hook<int> Changed;

    void Choose(int);  // raises Changed when the choice differs; closes the list
    void ChooseSilently(int);
    void Open();
    void Close();
    bool IsOpen() const { return bool(_cover); }
    void OnPointerClick(const PointerEvent&) override;
    void OnDisabled() override;
    void OnLateFrame() override;

private:
    void Cover();
    void AddRow(size_t option);

    Ref<SceneObject> _cover;  // catches presses beside the list
    std::vector<Ref<SceneObject>> _made;
};

}  // namespace eng
