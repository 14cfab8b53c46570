// The vertical bar next to the season's tiers: converts points into how far it is filled, and back.
#pragma once

struct BattlePassBar {
    float Top = 0, Bottom = 0;    // its edges; up is positive
    std::vector<float> Centres;   // of the tiers, from the top
    std::vector<float> Required;  // their points, in rising order

    float FillFor(float points) const;
    float PointsFor(float fill) const;

private:
    float LastStep() const;  // the bar's rate past the last tier
};
