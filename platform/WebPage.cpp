/*
 * Shows a page with a web address over the game, and hands the address to the device's browser on
 * request. Open keeps the callback that Close later runs. Without a template, Open only records
 * the call and drops the callback.
 */
#include "platform/WebPage.h"

#include "engine/ui/Canvas.h"
#include "platform/Device.h"
#include "platform/Page.h"
#include "platform/ServiceRecord.h"

namespace platform {

DESCRIBE(WebPage) {
    FIELDS(Address, Frame);
    METHODS(OpenInBrowser, Close);
}

WebPage* WebPage::Open(const std::string& url, std::function<void()> closed) {
    ServiceRecord::Note("webview", "open", {url});
    WebPage* page = OpenPage<WebPage>("platform/web_page");
    if (!page) return nullptr;
    page->_url = url;
    page->_closed = std::move(closed);
    if (page->Address) page->Address->Text = url;
    return page;
}
void WebPage::SetInsets(int left, int top, int right, int bottom) {
    auto canvas = Obj().GetComponent<eng::Canvas>();
    float scale = canvas ? canvas->ScaleFactor() : 1;
    // Pixels are divided by the canvas scale. Insets of left 10, right 30, top 0 and bottom 20 at
    // scale 2 give a size offset of (-20, -10) and a position of (-5, 5).
    if (!Frame || scale <= 0) return;
    Frame->SizeOffset = eng::Vec2{-float(left + right), -float(top + bottom)} * (1 / scale);
    Frame->Position = eng::Vec2{float(left - right), float(bottom - top)} * (0.5f / scale);
}
void WebPage::OpenInBrowser() {
    Device::OpenAddress(_url);
}
void WebPage::Close() {
    ServiceRecord::Note("webview", "close");
    // Taken out of the page before it is destroyed, and so called at most once.
    auto closed = std::exchange(_closed, nullptr);
    eng::World::Destroy(Obj());
    if (closed) closed();
}

}  // namespace platform
