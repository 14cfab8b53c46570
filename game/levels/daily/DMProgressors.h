// Components that advance the missions of the day.
#pragma once

struct DamageData;

// Each subclass listens to one kind of event while it is enabled.
class DMProgressor : public Component {
    COMPONENT(DMProgressor, Component)
public:
    std::string ProgressKey;

protected:
    void Advance();
};

class DMProgressor_Kill : public DMProgressor {
    COMPONENT(DMProgressor_Kill, DMProgressor)
public:
    DMProgressor_Kill() { ProgressKey = "dm_kill"; }

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnDead(DamageData);
};

class DMProgressor_Grenade : public DMProgressor {
    COMPONENT(DMProgressor_Grenade, DMProgressor)
public:
    DMProgressor_Grenade() { ProgressKey = "dm_grenade_kill"; }

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnDead(DamageData);
};

class DMProgressor_Headshot : public DMProgressor {
    COMPONENT(DMProgressor_Headshot, DMProgressor)
public:
    DMProgressor_Headshot() { ProgressKey = "dm_headshot"; }

    void OnEnabled() override;
    void OnDisabled() override;
};

class DMProgressor_PlayLevel : public DMProgressor {
    COMPONENT(DMProgressor_PlayLevel, DMProgressor)
public:
    DMProgressor_PlayLevel() { ProgressKey = "dm_playlevel"; }

    void OnEnabled() override;
    void OnDisabled() override;
};

class DMProgressor_UpgradeItem : public DMProgressor {
    COMPONENT(DMProgressor_UpgradeItem, DMProgressor)
public:
    DMProgressor_UpgradeItem() { ProgressKey = "dm_upgrade"; }

    void OnEnabled() override;
    void OnDisabled() override;
};
