// Which A/B tests are running.
#pragma once
#include "sdk/remoteconfig/RemoteData.h"

namespace VelloranSDK::Module::RemoteConfig {

struct ABTest {
    std::string Name, Group;
    bool operator==(const ABTest&) const = default;
};
class AbTestData final : public AbstractRemoteData<AbTestData> {
    BINDABLE(AbTestData, IRemoteConfigData)
public:
    bool IsPermanent() const override { return false; }
    std::vector<ABTest> ABTests;
    void SetAbTestData(std::vector<ABTest> tests) {
        ABTests = std::move(tests);
        Updated.Raise(*this);
    }
    void UpdateNotify() override {}  // does nothing: SetAbTestData announces the tests
};

}  // namespace VelloranSDK::Module::RemoteConfig
