/*
 * Fills a dropdown with options and reports later choices to a callback.
 */
#include "sdk/debug/elements/DebugDropdown.h"

namespace VelloranSDK::Module::Debug {

DESCRIBE(DebugDropdown) {
    FIELDS(_label, _dropdown);
    NEEDS(_label, _dropdown);
}

void DebugDropdown::Init(std::string label, const std::vector<std::string>& options, int initial,
                         std::function<void(int)> onSelected) {
    _label->Text = std::move(label);
    // Entries already in the dropdown must go, or the indexes would not match `options`.
    _dropdown->Options.clear();
    for (const std::string& option : options) _dropdown->Options.push_back({option, {}});
    // Done once the options exist and before the listener is added, so onSelected isn't called for
    // it.
    _dropdown->ChooseSilently(initial);
    if (onSelected) _dropdown->Changed.Add(this, std::move(onSelected));
}

}  // namespace VelloranSDK::Module::Debug
