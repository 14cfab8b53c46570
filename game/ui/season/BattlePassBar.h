// The bar that runs down beside the season's tiers: how far it is filled for some points, and back.
#pragma once

struct BattlePassBar {
    float Top = 0, Bottom = 0;    // its edges; up is positive
    std::vector<float> Centres;   // of the tiers, from the top
    std::vector<float> Required;  // their points, growing

    float FillFor(float points) const;
    float PointsFor(float fill) const;

private:
    float LastStep() const;  // past the last tier the bar goes on at this rate
};
