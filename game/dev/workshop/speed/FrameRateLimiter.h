// Holds the program back to see the game as a slow device shows it.
#pragma once

class FrameRateLimiter : public Component {
    COMPONENT(FrameRateLimiter, Component)
public:
    float MaxFrames = 9999;  // a second; 60 and more do nothing, below 4 counts as 4
    void OnFrame() override;
    int SleepMs();  // of this frame
};
