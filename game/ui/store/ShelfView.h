// The name of a shelf in the store. Once nothing lies there it goes too.
#pragma once

class ShelfView : public Component {
    COMPONENT(ShelfView, Component)
public:
    Ref<SceneObject> Tiles;  // right below it

    void OnFrame() override {
        auto isThere = [](SceneObject* tile) { return tile->Active(); };
        if (std::ranges::none_of(Tiles->Children(), isThere)) Obj().SetActive(false);
    }
};
