// Marks a scene for looking at the program's speed.
#pragma once

class PrefScene : public Component {
    COMPONENT(PrefScene, Component)
};
