/*
 * Opens a page from a template, shows either the stored text of an address or the part for unknown
 * ones, and reports when the page closes. Open leaves the address and the callback in the page for
 * OpenInBrowser and Close.
 */
#include "platform/web/WebPage.h"

#include "engine/render/Frame.h"
#include "engine/ui/Canvas.h"
#include "platform/Page.h"
#include "platform/ServiceRecord.h"
#include "platform/device/Device.h"

namespace platform {

DESCRIBE(WebPage) {
    FIELDS(Frame, Known, Text, Unknown, Address);
    METHODS(OpenInBrowser, Close);
}

// The game's own pages are in content/platform/web, under their addresses.
static std::optional<std::string> TextOf(const std::string& url) {
    size_t scheme = url.find("://");
    if (scheme == url.npos) return std::nullopt;
    // With host/help behind the scheme, the file is platform/web/host/help.txt.
    return eng::Content::ReadFile("platform/web/" + url.substr(scheme + 3) + ".txt");
}

bool WebPage::IsOwn(const std::string& url) {
    return TextOf(url).has_value();
}
WebPage* WebPage::Open(const std::string& url, std::function<void()> closed) {
    ServiceRecord::Note("webview", "open", {url});
    WebPage* page = OpenPage<WebPage>("platform/web_page");
    if (!page) return nullptr;
    page->_url = url;
    page->_closed = std::move(closed);
    auto text = TextOf(url);
    if (page->Text) page->Text->Text = text.value_or("");
    if (page->Address) page->Address->Text = url;
    if (page->Known) page->Known->SetActive(text.has_value());
    if (page->Unknown) page->Unknown->SetActive(!text);
    return page;
}
void WebPage::SetInsets(int left, int top, int right, int bottom) {
    auto canvas = Obj().GetComponent<eng::Canvas>();
    float scale = canvas ? canvas->ScaleFactor() : 1;
    if (!Frame || scale <= 0) return;
    // Converts pixels to canvas units. At scale 2, a left margin of 100 and a bottom one of 50
    // shrink the frame by 50 and 25 and move its centre by 25 and 12.5, half the difference of
    // opposite margins.
    Frame->SizeOffset = eng::Vec2{-float(left + right), -float(top + bottom)} * (1 / scale);
    Frame->Position = eng::Vec2{float(left - right), float(bottom - top)} * (0.5f / scale);
}
void WebPage::OpenInBrowser() {
    Device::OpenAddress(_url);
}
void WebPage::Close() {
    ServiceRecord::Note("webview", "close");
    // Taken out before the object is destroyed, so the callback outlives the page and a second
    // Close finds none to call.
    auto closed = std::exchange(_closed, nullptr);
    eng::World::Destroy(Obj());
    if (closed) closed();
}

}  // namespace platform
