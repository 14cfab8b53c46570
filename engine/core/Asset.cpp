#include "engine/core/Asset.h"

#include "engine/core/describe/Type.h"

namespace eng {

const TypeInfo& Asset::StaticType() {
    static constinit TypeInfo type{.Name = "Asset"};
    type.Base = &Object::StaticType();
    return type;
}
std::string Asset::AssetName() const {
    return AssetPath.substr(AssetPath.rfind('/') + 1);
}

}  // namespace eng
