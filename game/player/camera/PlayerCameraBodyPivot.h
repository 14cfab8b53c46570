// On which side of the player's body his camera looks.
#pragma once

class PlayerHumanoid;

class PlayerCameraBodyPivot : public Component {
    COMPONENT(PlayerCameraBodyPivot, Component)
public:
    Ref<PlayerHumanoid> Player;
    Vec3 PivotStayPos, PivotStayLpos, PivotStayRpos, PivotSitLpos, PivotSitRpos;  // in the own object's space
    Vec3 CurrentOffset;

    void UpdateOffset();  // the camera controller calls it in each frame
};
