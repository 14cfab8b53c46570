// The helmet that a soldier wears: it takes hits before his head does.
#pragma once

class HBot_Helmet : public Component {
    COMPONENT(HBot_Helmet, Component)
};
