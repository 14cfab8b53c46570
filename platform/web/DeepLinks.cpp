/*
 * Keeps the address that opened the game, passes on those that come later, and splits an address
 * into its parameters. Open decides by the frame count: in frame 0 the address is stored,
 * replacing an earlier one, and afterwards it is only raised as an event.
 */
#include "platform/web/DeepLinks.h"

#include "engine/core/PerRun.h"
#include "engine/core/time/Time.h"

namespace platform {

static eng::PerRun<std::string> gOpening;
static eng::Event<std::string> gActivated;

const std::string& DeepLinks::Opening() {
    return *gOpening;
}
eng::Event<std::string>& DeepLinks::Activated() {
    return gActivated;
}
void DeepLinks::Open(std::string address) {
    if (eng::Time::Frame == 0) gOpening = address;  // the game has not started yet
    else gActivated.Raise(address);
}

static int HexDigit(char c) {
    return c >= '0' && c <= '9'   ? c - '0'
           : c >= 'a' && c <= 'f' ? c - 'a' + 10
           : c >= 'A' && c <= 'F' ? c - 'A' + 10
                                  : -1;
}
static std::string Unescape(std::string_view text) {  // invalid escapes stay as written
    std::string out;
    while (!text.empty()) {
        // The length is checked before the digits are read. "%41" becomes 4 * 16 + 1 = 65, an "A",
        // while "%4" at the end stays.
        bool isSign = text[0] == '%' && text.size() > 2 && HexDigit(text[1]) >= 0 && HexDigit(text[2]) >= 0;
        out += isSign ? char(HexDigit(text[1]) * 16 + HexDigit(text[2])) : text[0];
        text.remove_prefix(isSign ? 3 : 1);
    }
    return out;
}

// "x?a=1&b#c" gives a with "1" and b with an empty value. Repeated keys all stay, in their order.
std::vector<std::pair<std::string, std::string>> DeepLinks::Parameters(std::string_view address) {
    std::vector<std::pair<std::string, std::string>> all;
    // The fragment goes first, so a question mark inside it starts no query.
    address = address.substr(0, address.find('#'));
    size_t question = address.find('?');
    std::string_view query = question == address.npos ? "" : address.substr(question + 1);
    while (!query.empty()) {
        std::string_view part = query.substr(0, query.find('&'));
        // The last part has no "&" behind it, so the step is limited to what is left.
        query.remove_prefix(std::min(part.size() + 1, query.size()));
        size_t sign = std::min(part.find('='), part.size());
        std::string key = Unescape(part.substr(0, sign));
        if (!key.empty()) all.emplace_back(key, Unescape(part.substr(std::min(sign + 1, part.size()))));
    }
    return all;
}

}  // namespace platform
