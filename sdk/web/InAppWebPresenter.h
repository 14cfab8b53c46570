// Shows web pages inside the game, one at a time.
#pragma once
#include "platform/web/WebPage.h"
#include "sdk/core/Needed.h"
#include "sdk/core/abstraction/IWebPresenter.h"
#include "sdk/core/abstraction/IWebView.h"

namespace VelloranSDK::Module::Core {
class IScreenOrientationService;
class ScreenUtility;
}  // namespace VelloranSDK::Module::Core

namespace VelloranSDK::Module::WebPresenter {

class InAppWebPresenter final : public eng::Component, public Core::IWebPresenter, public Core::IWebView {
    COMPONENT(InAppWebPresenter, eng::Component)
    Core::Needed<Core::IScreenOrientationService> _orientation;
    Core::Needed<Core::ScreenUtility> _screen;

public:
    void Show(const std::string& url) override;
    void OnStarted() override;

private:
    void Arrange();
    eng::Ref<platform::WebPage> _page;
};

void ConfigureWebPresenter();  // right after the first scene was loaded

}  // namespace VelloranSDK::Module::WebPresenter
