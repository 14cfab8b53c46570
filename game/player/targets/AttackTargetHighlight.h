// Shows in the world that a target is chosen, or marked.
#pragma once

class SelectableAttackTarget;

class AttackTargetHighlight : public Component {
    COMPONENT(AttackTargetHighlight, Component)
public:
    Ref<SelectableAttackTarget> Target;
    Ref<SceneObject> Selection, Mark;

    void OnStarted() override;

private:
    void OnSelectionChanged(bool selected);
    void OnMarkChanged(bool marked);
};
