/*
 * Sorts the system's addresses by frame count: before the first frame the latest is kept for
 * Opening, afterwards each is raised through Activated.
 */
#include "platform/DeepLinks.h"

#include "engine/core/PerRun.h"
#include "engine/core/Time.h"

namespace platform {

static eng::PerRun<std::string> gOpening;
static eng::Event<std::string> gActivated;

const std::string& DeepLinks::Opening() {
    return *gOpening;
}
eng::Event<std::string>& DeepLinks::Activated() {
    return gActivated;
}
void DeepLinks::Open(std::string address) {
    if (eng::Time::Frame == 0) gOpening = address;  // the game has not begun
    else gActivated.Raise(address);
}

}  // namespace platform
