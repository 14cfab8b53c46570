/*
 * Edits a line of text while the field is selected. OnSelect begins editing, OnFrame applies typed
 * characters and then keys to Text and _caret, and OnLateFrame shows the result in the label and
 * places the caret. _caret is a byte position in UTF-8 text, and stepping with Before and After
 * keeps it between whole characters.
 */
#include "engine/ui/text/InputField.h"

#include "engine/core/text/Utf8.h"

namespace eng {

DESCRIBE(InputField) {
    FIELDS(Text, Limit, DigitsOnly, Label, Hint, Caret, Changed, Submitted);
    METHODS(SetText, SetTextSilently);
}

// Counts the bytes that begin a character: "é" has two bytes but counts once.
static size_t Characters(std::string_view text) {
    return size_t(std::count_if(text.begin(), text.end(), [](char c) { return (c & 0xC0) != 0x80; }));
}

void InputField::SetTextSilently(std::string text) {
    Text = std::move(text);
    _caret = Text.size();
}
void InputField::SetText(std::string text) {
    bool same = text == Text;
    SetTextSilently(std::move(text));
    if (!same) Changed.Invoke(Text);
}

void InputField::OnSelect() {
    if (!IsUsable()) return;
    _editing = Input::WantsText = true;
    _caret = Text.size();
    _blink = 0;
}
void InputField::OnDeselect() {
    // OnDisabled also comes here for a field that isn't being edited, which must not end text
    // input for another one.
    if (_editing) Input::WantsText = false;
    _editing = false;
}
void InputField::OnDisabled() {
    Control::OnDisabled();
    OnDeselect();
}
void InputField::OnPointerClick(const PointerEvent& e) {
    if (!_editing || !Label) return;
    // The label gets Text only in the late frame, so it may still show a longer one; hence the
    // limit.
    _caret = std::min(Label->ByteAt(Label->Obj().GetComponent<UiRect>()->ToLocal(e.Position)), Text.size());
    _blink = 0;
}

// In "aé", 3 goes back over byte 2, which continues a character, to 1. At 0 it stays.
size_t InputField::Before(size_t at) const {
    while (at > 0 && (Text[--at] & 0xC0) == 0x80) {}
    return at;
}
size_t InputField::After(size_t at) const {
    if (at < Text.size()) ++at;
    while (at < Text.size() && (Text[at] & 0xC0) == 0x80) ++at;
    return at;
}

void InputField::Type(std::string_view typed) {
    std::string accepted;
    // With Limit 5 and three characters there is room for two. The inner min keeps the subtraction
    // from wrapping when Text is already too long.
    size_t room = Limit > 0 ? size_t(Limit) - std::min(size_t(Limit), Characters(Text)) : typed.size();
    for (size_t i = 0, next = 0; i < typed.size() && room > 0; i = next) {
        uint32_t c = NextCharacter(typed, next);
        if (c < 32 || c == 127 || c == 0xFFFD || (DigitsOnly && (c < '0' || c > '9'))) continue;
        accepted += typed.substr(i, next - i);
        --room;
    }
    if (accepted.empty()) return;
    Text.insert(_caret, accepted);
    _caret += accepted.size();
    Changed.Invoke(Text);
}

void InputField::Press(const std::string& key) {
    if (Input::IsHeld("Left Ctrl") || Input::IsHeld("Right Ctrl")) {
        if (key == "C") Input::SetClipboard(Text);
        if (key == "V") Type(Input::Clipboard());
        return;
    }
    size_t from = _caret, to = _caret;
    if (key == "Left") _caret = Before(_caret);
    else if (key == "Right") _caret = After(_caret);
    else if (key == "Home") _caret = 0;
    else if (key == "End") _caret = Text.size();
    else if (key == "Backspace") from = Before(_caret);
    else if (key == "Delete") to = After(_caret);
    else if (key == "Return" || key == "Keypad Enter") {
        // Deselects first, so that a selection made by a Submitted handler remains.
        Pointers::Select(nullptr);
        Submitted.Invoke(Text);
    } else if (key == "Escape") Pointers::Select(nullptr);
    // Caret moves end here, as do Backspace at the start and Delete at the end, so Changed isn't
    // raised for them.
    if (from == to) return;
    Text.erase(from, to - from);
    _caret = from;
    Changed.Invoke(Text);
}

void InputField::OnFrame() {
    if (!_editing) return;
    _caret = std::min(_caret, Text.size());  // other code may have written Text
    auto keys = Input::KeysTyped();
    std::string typed = Input::Typed();
    if (!keys.empty() || !typed.empty()) _blink = 0;
    // Characters go in before the keys, so a letter typed in the same frame as Return is still
    // submitted.
    Type(typed);
    for (const std::string& key : keys)
        if (_editing) Press(key);
}

void InputField::OnLateFrame() {
    Control::OnLateFrame();
    if (Label) {
        Label->Text = Text;
        // Otherwise a typed "<size=40>" would vanish from view and act as a mark.
        Label->Marks = false;
    }
    if (Hint) Hint->Obj().SetActive(Text.empty());
    if (!Caret || !Label) return;
    _blink += Time::RealDelta;
    bool seen = _editing && std::fmod(_blink, 1.0) < 0.5;
    if (Caret->Obj().ActiveSelf() != seen) Caret->Obj().SetActive(seen);
    if (!seen) return;
    Box label = Label->Obj().GetComponent<UiRect>()->Local();
    Caret->AnchorMin = Caret->AnchorMax = Caret->Pivot = {0, 0};
    // CaretPlace counts from the label's pivot, the caret's anchor from its lower left corner.
    Caret->Position = Label->CaretPlace(_caret) - label.Min;
}

}  // namespace eng
