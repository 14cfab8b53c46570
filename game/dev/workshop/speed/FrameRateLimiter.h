// Slows the program down, to show the game as it looks on a slow device.
#pragma once

class FrameRateLimiter : public Component {
    COMPONENT(FrameRateLimiter, Component)
public:
    float MaxFrames = 9999;  // a second; 60 and more do nothing, below 4 counts as 4
    void OnFrame() override;
    int SleepMs();  // for this frame
};
