// Callers decide when an offer is shown. Each asks once after the menu has started, as soon as the offer is
// available. The offer counts as shown once the player has closed it.
#pragma once
#include "game/levels/campaign/MissionSO.h"
#include "game/ui/offers/OfferController.h"

class OfferCaller : public Component {
    COMPONENT(OfferCaller, Component)
public:
    Ref<OfferController> Controller;

    void OnStarted() override { StartRoutine(Wait()); }

protected:
    virtual bool MayCome() { return true; }  // false: it doesn't even wait
    virtual bool IsDue() const { return false; }
    virtual void NoteShown() {}

private:
    Routine Wait();
};

// Shows the offer once at each of certain numbers of won levels.
class OfferCaller_PerLevels : public OfferCaller {
    COMPONENT(OfferCaller_PerLevels, OfferCaller)
public:
    std::vector<int> ShowOnLevels;

    void ResetViews();

protected:
    bool IsDue() const override;
    void NoteShown() override;
    virtual std::string CallerKey() const { return Controller->GetKey() + "OfferCaller_PerLevels"; }
    virtual bool IsOn(int level) const;
};

class OfferCaller_PerLevel : public OfferCaller_PerLevels {
    COMPONENT(OfferCaller_PerLevel, OfferCaller_PerLevels)
public:
    int StartIndex = 0, EndIndex = 1000, Step = 5;

protected:
    std::string CallerKey() const override { return Controller->GetKey() + "OfferCaller_PerLevel"; }
    bool IsOn(int level) const override;
};

// Shows the offer once in each run of the program.
class OfferCaller_StartSession : public OfferCaller {
    COMPONENT(OfferCaller_StartSession, OfferCaller)
public:
    int DontCallBeforeLevelIndex = -1, DontCallAfterLevelIndex = -1;  // 0 or less: no limit

protected:
    bool MayCome() override;
    bool IsDue() const override;
    void NoteShown() override;

private:
    std::string CallerKey() const { return Controller->GetKey() + "_OfferCaller_StartSession"; }
};

// Shows the offer once after a mission is complete.
class OfferCaller_MissionComplete : public OfferCaller {
    COMPONENT(OfferCaller_MissionComplete, OfferCaller)
public:
    int ID = 0;
    Ref<MissionSO> Mission;

    void ResetCall();

protected:
    bool IsDue() const override;
    void NoteShown() override;

private:
    std::string CallerKey() const;
};
