// For tests of components that are drawn: the frame that they append to, without any GL.
#pragma once
#include "engine/render/Frame.h"
#include "tests/Support.h"

class DrawnTest : public GameTest {
protected:
    const eng::Frame& Fill() {
        Drawable::Fill(_frame);
        return _frame;
    }

private:
    eng::Frame _frame;
};
