// Shows an address inside the game: the house's own pages to read, any other as a button that opens the
// system's browser.
#pragma once
#include "engine/ui/text/Label.h"

namespace platform {

class WebPage final : public eng::Component {
    COMPONENT(WebPage, eng::Component)
public:
    eng::Ref<eng::UiRect> Frame;
    eng::Ref<eng::SceneObject> Known, Unknown;  // one of them is shown
    eng::Ref<eng::Label> Text, Address;

    static bool IsOwn(const std::string& url);  // one of the house's own pages
    // Null when there is no template.
    static WebPage* Open(const std::string& url, std::function<void()> closed);
    void SetInsets(int left, int top, int right, int bottom);  // pixels to keep free
    void OpenInBrowser();
    void Close();

private:
    std::string _url;
    std::function<void()> _closed;
};

}  // namespace platform
