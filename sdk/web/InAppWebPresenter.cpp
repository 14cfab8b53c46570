#include "sdk/web/InAppWebPresenter.h"

#include "sdk/core/device/ScreenOrientationService.h"
#include "sdk/core/device/ScreenUtility.h"

namespace VelloranSDK::Module::WebPresenter {

using Core::Velloran;

DESCRIBE(InAppWebPresenter) {}

void InAppWebPresenter::OnStarted() {
    if (_orientation) _orientation->OnScreenSizeChanged.Add(this, [this](Vec2) { Arrange(); });
}

void InAppWebPresenter::Show(const std::string& url) {
    if (_page)
        return Velloran::Logger().LogInfo("Can't open url '" + url + "', cause web view already displayed!");
    Ref<InAppWebPresenter> self = this;
    _page = platform::WebPage::Open(url, [self] {
        if (!self) return;
        self->_page = nullptr;
        self->OnClosed.Raise();
    });
    if (!_page)
        return Velloran::Logger().LogInfo("URL '{0}' load failed with status '{1}', error: '{2}'", url, 0,
                                          "there is no page to show it");
    Arrange();
    OnShowed.Raise();
}
void InAppWebPresenter::Arrange() {
    if (!_page) return;
    Core::Insets bars = _screen->GetSystemBarsInsets();
    _page->SetInsets(bars.Left, bars.Top, bars.Right, bars.Bottom);
}

namespace {
class WebPresenterInstaller final : public Core::AbstractServiceInstaller {
public:
    const char* Name() const override { return "WebPresenterInstaller"; }
    Core::InstallerPriority Priority() const override { return Core::InstallerPriority::Instant; }

protected:
    void Install() override {
        InAppWebPresenter& presenter = *Velloran::Host().AddComponent<InAppWebPresenter>();
        Locator().Bind<Core::IWebPresenter>().FromInstance(Velloran::Borrow<Core::IWebPresenter>(presenter));
        Locator().Bind<Core::IWebView>().FromInstance(Velloran::Borrow<Core::IWebView>(presenter));
    }
};
}  // namespace

void ConfigureWebPresenter() {
    if (Velloran::Settings().CoreSettings.UseInAppWebPresenter)
        Velloran::ServiceLocator().AddInstaller(std::make_shared<WebPresenterInstaller>());
}

}  // namespace VelloranSDK::Module::WebPresenter
