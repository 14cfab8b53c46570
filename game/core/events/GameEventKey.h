// Names a game event: its asset's name is the event's name, events/ActorDead.asset.
#pragma once

class GameEventKey : public Asset {
    ASSET(GameEventKey, Asset)
public:
    std::string EventName() const { return AssetName(); }
};
