#pragma once
#include "engine/ui/Control.h"

namespace platform {

// Shows an address inside the game. The page itself opens in the system's browser, when the player asks for
// it.
class WebPage final : public eng::Component {
    COMPONENT(WebPage, eng::Component)
public:
    eng::Ref<eng::Label> Address;
    eng::Ref<eng::UiRect> Frame;

    static WebPage* Open(const std::string& url,
                         std::function<void()> closed);        // null when there is no template
    void SetInsets(int left, int top, int right, int bottom);  // pixels to keep free
    void OpenInBrowser();
    void Close();

private:
    std::string _url;
    std::function<void()> _closed;
};

}  // namespace platform
