// Repairs the campaign's progress after every update.
#pragma once
#include "game/app/versions/AppVersionResolver.h"

class MigrationToNew : public Component, public IAppVersionResolverModule {
    COMPONENT(MigrationToNew, Component)
public:
    std::string ResolveVersion() const override;
    ResolveTypes ResolveType() const override { return ResolveTypes::Below; }
    void Resolve() override;
};
