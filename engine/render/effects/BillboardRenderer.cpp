#include "engine/render/effects/BillboardRenderer.h"

#include "engine/core/log/Log.h"

namespace eng {

DESCRIBE(BillboardRenderer) {}

void BillboardRenderer::Draw(Frame& frame) {
    frame.Billboards.insert(frame.Billboards.end(), Items.begin(), Items.end());
}

}  // namespace eng
