// A button of a TabMenu.
#pragma once
#include "engine/ui/pictures/Image.h"
#include "engine/ui/text/Label.h"

namespace Zemko::TabMenu {

class TabMenu;

class TabButton : public Component {
    COMPONENT(TabButton, Component)
public:
    bool IsSelected = false;
    bool CallClickIsSelected = true;  // a press on the open tab is reported too

    void Init(TabMenu&);
    void Click();
    int GetTabIndex() const;
    void SetState(bool selected);

protected:
    virtual void OnStateUpdate() {}

private:
    Ref<TabMenu> _menu;
};

class TabButtonView : public TabButton {
    COMPONENT(TabButtonView, TabButton)
public:
    Ref<Image> IconView;
    Ref<Label> NameView;
    Ref<SceneObject> Normal, Active;  // each may be missing

protected:
    void OnStateUpdate() override;
};

}  // namespace Zemko::TabMenu
