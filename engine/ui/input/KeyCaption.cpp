/*
 * Shows the caption of one key that fits the device in use. OnFrame compares that device with the
 * one shown last and calls Show only on a change.
 */
#include "engine/ui/input/KeyCaption.h"

#include <map>

#include "engine/ui/input/KeyFinger.h"

namespace eng {

DESCRIBE(KeyCaption) {
    FIELDS(Plate, Text, Keys);
    NEEDS(Plate, Text);
}

void KeyCaption::OnEnabled() {
    // _shown starts as Touch, so on a touch device OnFrame alone would see no change and never
    // hide the plate.
    Show(Input::UsedDevice());
}
void KeyCaption::OnFrame() {
    if (Input::UsedDevice() != _shown) Show(Input::UsedDevice());
}

// The name that is printed on the key: "Pad Left Shoulder" is LB.
static std::string Printed(std::string name) {
    static const std::map<std::string, std::string> kPrinted{
        {"Mouse Right", "RMB"}, {"Left Shoulder", "LB"}, {"Right Shoulder", "RB"},
        {"Left Trigger", "LT"}, {"Right Trigger", "RT"}, {"Up", "↑"},
        {"Down", "↓"},          {"Left", "←"},           {"Right", "→"}};
    auto printed = kPrinted.find(name);
    return printed == kPrinted.end() ? name : printed->second;
}

const std::vector<std::string>& KeyCaption::ShownKeys() const {
    auto control = Obj().GetComponentInParent<KeyFinger>();
    return !Keys.empty() || !control ? Keys : control->Keys;
}

void KeyCaption::Show(InputDevice device) {
    _shown = device;
    static const std::string kPad = "Pad ";
    bool wantsPad = device == InputDevice::Gamepad;
    std::string caption;
    // Touch leaves the caption empty, which hides the plate below.
    if (device != InputDevice::Touch)
        for (const std::string& key : ShownKeys())
            if (key.starts_with(kPad) == wantsPad) {
                // "Pad Left Trigger" loses its prefix and becomes LT; "Space" has no entry and
                // stays.
                caption = Printed(wantsPad ? key.substr(kPad.size()) : key);
                break;
            }
    Plate->SetActive(!caption.empty());
    Text->SetText(caption);
}

}  // namespace eng
