// Shows an address inside the game: the game's own pages as text, any other address as a button that opens
// the system's browser.
#pragma once
#include "engine/ui/text/Label.h"

namespace platform {

class WebPage final : public eng::Component {
    COMPONENT(WebPage, eng::Component)
public:
    eng::Ref<eng::UiRect> Frame;
    eng::Ref<eng::SceneObject> Known, Unknown;  // only one of them is shown
    eng::Ref<eng::Label> Text, Address;

    static bool IsOwn(const std::string& url);  // whether it is one of the game's own pages
    // Null when the template is missing.
    static WebPage* Open(const std::string& url, std::function<void()> closed);
    void SetInsets(int left, int top, int right, int bottom);  // margins to keep free, in pixels
    void OpenInBrowser();
    void Close();

private:
    std::string _url;
    std::function<void()> _closed;
};

}  // namespace platform
