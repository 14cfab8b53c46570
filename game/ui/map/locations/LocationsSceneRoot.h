// Marks the map's scenery, which gives way to other pages.
#pragma once

class LocationsSceneRoot : public Component {
    COMPONENT(LocationsSceneRoot, Component)
public:
    Ref<SceneObject> Target;

    void Show() { Target->SetActive(true); }
    void Hide() { Target->SetActive(false); }
};
