// One lesson. It waits for its turn on the screen, shows its content, and never returns once it is learnt.
#pragma once
#include "game/ui/attention/IAttentionRequest.h"

class TutorialObject : public Component, public IAttentionRequest {
    COMPONENT(TutorialObject, Component)
public:
    static constexpr const char* TutorialKeyPrefix = "Tutorial_";

    std::string ID = "Tutorial_1";  // unique for each lesson
    bool UseKey = true;             // remembers that it was learnt
    bool ActiveOnEnable = false;
    Ref<SceneObject> Content;
    bool HideContentAfterComplete = false;
    Hook<> ActivateEvent, CompleteEvent;
    bool IsShowed = false;
    int TutorialPriority = 0;

    std::string GetTutorialKey() const { return TutorialKeyPrefix + ID; }
    bool IsLearnt() const;
    void Activate() { TryActivate(); }
    bool TryActivate();
    void ForceActivate();  // even if the player has learnt it
    void Complete();
    void SetAsComplete();  // it won't return, but may still be running
    void DeleteKey();

    int Priority() const override { return TutorialPriority; }
    bool CanRequestAttention() const override { return true; }
    void RequestFocus(std::function<void()> onComplete) override;
    void OnEnabled() override;
    void OnDestroyed() override;

private:
    void ShowContent(bool shown);

    std::function<void()> _completeAction;
};
