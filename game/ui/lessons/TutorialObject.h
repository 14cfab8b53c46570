// One lesson. It waits for its turn on the screen, shows its content, and never comes back once it is learnt.
#pragma once
#include "game/ui/attention/IAttentionRequest.h"

class TutorialObject : public Component, public IAttentionRequest {
    COMPONENT(TutorialObject, Component)
public:
    static constexpr const char* TutorialKeyPrefix = "Tutorial_";

    std::string ID = "Tutorial_1";  // each lesson has its own
    bool UseKey = true;             // remembered when it is learnt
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
    void ForceActivate();  // whatever he has learnt
    void Complete();
    void SetAsComplete();  // from now on it doesn't come back; it may still go on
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
