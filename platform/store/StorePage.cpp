/*
 * Shows a product's title and price and passes the player's choice to the callback given to Open,
 * at most once.
 */
#include "platform/store/StorePage.h"

#include <cstdio>

#include "platform/Page.h"
#include "platform/device/Device.h"

namespace platform {

DESCRIBE(StorePage) {
    FIELDS(Title, Price);
    NEEDS(Title, Price);
    METHODS(Answer);
}

void StorePage::Open(const StoreProduct& product, std::function<void(bool)> done) {
    auto* page = OpenPage<StorePage>("platform/store");
    if (!page) {
        eng::LogError("there is no page for purchases");
        // Without a page the caller still gets an answer, and it counts as not buying.
        return done(false);
    }
    page->_done = std::move(done);
    page->Title->Text = product.LocalizedTitle;
    page->Price->Text = product.LocalizedPriceText;
}

void StorePage::Answer(bool buys) {
    // Taking the callback out first makes a second Answer do nothing.
    auto done = std::exchange(_done, nullptr);
    if (!done) return;
    eng::World::Destroy(Obj());
    done(buys);
}

void StorePage::OnFrame() {
    // Nobody is there to press a button in such runs, so the purchase is confirmed.
    if (!Device::Get().IsAttended) Answer(true);
}

}  // namespace platform
