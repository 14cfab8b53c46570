// Where the camera's pivot is beside the player's body, depending on how he stands in cover.
#pragma once

class PlayerHumanoid;

class PlayerCameraBodyPivot : public Component {
    COMPONENT(PlayerCameraBodyPivot, Component)
public:
    Ref<PlayerHumanoid> Player;
    Vec3 PivotStayPos, PivotStayLpos, PivotStayRpos, PivotSitLpos, PivotSitRpos;  // in this object's space
    Vec3 CurrentOffset;

    void UpdateOffset();  // the camera controller calls it in each frame
};
