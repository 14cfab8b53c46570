// Marks the map's scenery, which is hidden on other pages.
#pragma once

class LocationsSceneRoot : public Component {
    COMPONENT(LocationsSceneRoot, Component)
public:
    Ref<SceneObject> Target;

    void Show() { Target->SetActive(true); }
    void Hide() { Target->SetActive(false); }
};
