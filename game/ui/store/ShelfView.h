// A shelf under its name. Once all of it is sold, the name goes too.
#pragma once

class ShelfView : public Component {
    COMPONENT(ShelfView, Component)
public:
    Ref<SceneObject> Tiles;  // right below it

    void OnFrame() override {
        if (Tiles->Children().empty()) Obj().SetActive(false);
    }
};
