#pragma once
#include "engine/core/Object.h"

namespace eng {

// Values that many objects share, such as the data of a weapon. Each file is loaded once, so two references
// to it are equal, and what the game changes in memory stays until the program ends.
class Asset : public Object {
public:
    using ThisClass = Asset;
    static const TypeInfo& StaticType();
    std::string DisplayName() const override { return AssetPath; }

    std::string AssetPath;          // "weapons/rifle"
    std::string AssetName() const;  // "rifle"
};

}  // namespace eng
