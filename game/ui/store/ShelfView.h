// The heading of a shelf in the store. It disappears when the shelf is empty.
#pragma once

class ShelfView : public Component {
    COMPONENT(ShelfView, Component)
public:
    Ref<SceneObject> Tiles;  // the parent of the shelf's tiles

    void OnFrame() override {
        auto isThere = [](SceneObject* tile) { return tile->Active(); };
        if (std::ranges::none_of(Tiles->Children(), isThere)) Obj().SetActive(false);
    }
};
