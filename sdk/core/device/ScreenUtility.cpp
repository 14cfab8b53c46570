/*
 * Writes the four insets as one line of text, clockwise from the top.
 */
#include "sdk/core/device/ScreenUtility.h"

namespace VelloranSDK::Module::Core {

std::string Insets::Text() const {
    return Format("Top: {0}, Right: {1}, Bottom: {2}, Left: {3}", Top, Right, Bottom, Left);
}

}  // namespace VelloranSDK::Module::Core
