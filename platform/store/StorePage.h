// Asks the player to confirm a purchase.
#pragma once
#include "engine/ui/text/Label.h"
#include "platform/store/IStore.h"

namespace platform {

class StorePage final : public eng::Component {
    COMPONENT(StorePage, eng::Component)
public:
    eng::Ref<eng::Label> Title, Price;

    static void Open(const StoreProduct&, std::function<void(bool buys)> done);
    void Answer(bool buys);
    void OnFrame() override;

private:
    std::function<void(bool)> _done;
};

}  // namespace platform
