/*
 * Turns the text of a link into a sorted property map. SetUrl splits the address, converts its
 * parameters to typed values and passes the result through SetAndSortData; it raises Activated
 * last, so that listeners see finished data.
 */
#include "sdk/core/deeplinks/DeepLinkData.h"

#include <algorithm>

#include "engine/core/text/Text.h"
#include "platform/web/DeepLinks.h"
#include "sdk/core/utility/JsonUtility.h"
#include "sdk/core/utility/NumberText.h"

namespace VelloranSDK::Module::Core {

std::string MutableDeepLinkData::Text() const {
    return Format("[DeepLinkData: Type: {0}, IsActivated: {1}, Data: {2}]", NameOf(Type),
                  _isActivated ? "True" : "False", JsonUtility::Serialize(_data));
}

void MutableDeepLinkData::SetAndSortData(const PropertyMap& data) {
    std::vector<PropertyMap::Entry> entries;
    for (const auto& entry : data) {
        // Drops an earlier entry whose key differs only in case: if Id=1 comes before id=2, only
        // id=2 stays.
        std::erase_if(entries, [&](const auto& other) { return ToLower(other.Key) == ToLower(entry.Key); });
        entries.push_back(entry);
    }
    std::sort(entries.begin(), entries.end(),
              [](const auto& a, const auto& b) { return ToLower(a.Key) < ToLower(b.Key); });
    // Cleared only now that entries holds copies, so even this object's own Data() can be passed
    // in.
    _data.Clear();
    for (auto& entry : entries) _data.Add(entry.Key, entry.Value);
}

// ---- Addresses
static PropertyValue Convert(const std::string& text) {
    int64_t whole = 0;
    double number = 0;
    // The order decides the type: text that reads as a whole number becomes an int64_t even if it
    // would also read as a double. What fits no kind stays text.
    if (ReadNumber(text, whole)) return whole;
    if (ReadNumber(text, number)) return number;
    if (auto truth = ReadTruth(text)) return *truth;
    return text;
}

void PlatformDeepLinkData::SetUrl(const std::string& url) {
    ClearData();
    Link = url;
    // The foreground object is reused for each link, so parts of the previous address must not
    // remain.
    Scheme = Host = Path = "";
    PropertyMap data{{"link", url}};
    size_t colon = url.find(':');
    auto isName = [](unsigned char c) { return std::isalnum(c) || c == '+' || c == '-' || c == '.'; };
    // The test for a colon comes first because it also proves that url[0] exists and that the
    // range below is valid.
    bool isAddress = colon != url.npos && std::isalpha(static_cast<unsigned char>(url[0])) &&
                     std::all_of(url.begin(), url.begin() + long(colon), isName) &&
                     url.find_first_of(" \t\r\n") == url.npos;
    // Text that is no address keeps only its "link" entry, but is still stored and activated
    // below.
    if (isAddress) {
        Scheme = ToLower(url.substr(0, colon));
        Path = url.substr(colon + 1, url.find_first_of("?#") - colon - 1);
        if (Path.starts_with("//")) {
            std::string place = Path.substr(2);
            size_t slash = std::min(place.find('/'), place.size());
            Host = ToLower(place.substr(0, std::min(place.find(':'), slash)));
            Path = slash < place.size() ? place.substr(slash) : "/";
        }
        data.Set("scheme", Scheme);
        data.Set("host", Host);
        data.Set("path", Path);
        for (auto& [key, value] : platform::DeepLinks::Parameters(url)) data.Set(key, Convert(value));
    }
    SetAndSortData(data);
    InvokeActivated();
}

}  // namespace VelloranSDK::Module::Core
