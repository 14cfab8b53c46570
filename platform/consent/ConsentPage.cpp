/*
 * Shows the consent form and gives its one answer to the callback from Open; a missing page or an
 * unattended run counts as a refusal.
 */
#include "platform/consent/ConsentPage.h"

#include "platform/Page.h"
#include "platform/device/Device.h"

namespace platform {

DESCRIBE(ConsentPage) {
    METHODS(Answer);
}

void ConsentPage::Open(std::function<void(bool)> done) {
    auto* page = OpenPage<ConsentPage>("platform/consent");
    if (!page) {
        eng::LogError("there is no page for the consent form; it counts as refused");
        return done(false);
    }
    page->_done = std::move(done);
}

void ConsentPage::Answer(bool allows) {
    // Taking the callback out first makes a second answer, from another press or from OnFrame,
    // return without effect.
    auto done = std::exchange(_done, nullptr);
    if (!done) return;
    eng::World::Destroy(Obj());
    done(allows);
}

void ConsentPage::OnFrame() {
    if (!Device::Get().IsAttended) Answer(false);  // nobody is there to give consent
}

}  // namespace platform
