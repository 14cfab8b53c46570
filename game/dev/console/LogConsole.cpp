/*
 * Shows the log as a scrolled list and runs typed commands. While the window is open, OnFrame
 * refreshes the hint and, after new messages, rebuilds _lines and cuts them into _rows;
 * OnLateFrame then lays a small pool of row objects over the visible part. A row refers to its
 * line by index, so both lists have to be cleared and filled together.
 */
#include "game/dev/console/LogConsole.h"

#include <sstream>

#include "engine/core/text/Text.h"
#include "game/dev/console/CommandTable.h"

DESCRIBE(LogConsoleRow) {
    FIELDS(Text);
    NEEDS(Text);
}
DESCRIBE(LogConsole) {
    FIELDS(Window, Popup, Lines, RowTemplate, RowHeight, RowLetters, Colours, CommandLine, Hint);
    NEEDS(Window, Popup, Lines, RowTemplate, CommandLine, Hint);
    METHODS(ShowLogWindow, HideLogWindow, Submit, SubmitTyped);
}

void LogConsoleRow::OnPointerClick(const PointerEvent&) {
    Input::SetClipboard(Line);
}

// ---- The window and its button
void LogConsole::ShowLogWindow() {
    Window->SetActive(true);
    Popup->SetActive(false);
    // Differs from the count of any log that has messages, so the next ReadLog builds the rows
    // again.
    _seen = 0;
}
void LogConsole::HideLogWindow() {
    Window->SetActive(false);
    Popup->SetActive(_isPopupEnabled);
}
void LogConsole::SetPopupEnabled(bool value) {
    _isPopupEnabled = value;
    // The button stays hidden while the window is open; HideLogWindow applies the remembered value
    // later.
    Popup->SetActive(value && !Window->ActiveSelf());
}

// ---- Commands
void LogConsole::Submit(std::string text) {
    constexpr size_t kEchoed = 100;  // a whole save may be among the arguments
    if (IsBlank(text)) return;
    LogInfo("> {0}", text.substr(0, kEchoed));
    // The text was passed by value, so emptying the field that it came from doesn't touch it.
    CommandLine->SetText("");
    // What a command itself throws also ends here, as an error in the log.
    try {
        CommandTable::Run(text);
    } catch (const std::exception& fault) {
        LogError("{0}", fault.what());
    }
}

void LogConsole::ShowHint() {
    constexpr size_t kMost = 4;
    const std::string& typed = CommandLine->Text;
    // _hinted starts without a value, so even an empty command line gets its hint once.
    if (typed == _hinted) return;
    _hinted = typed;
    // Only the first word counts, so the usage stays in view while arguments are typed. Without a
    // space, find gives npos and substr takes the whole text.
    auto found = CommandTable::Matching(std::string_view(typed).substr(0, typed.find(' ')));
    Hint->Text.clear();
    for (size_t i = 0; i < std::min(found.size(), kMost); ++i)
        Hint->Text += found[i]->Usage() + "   " + found[i]->Description + "\n";
    if (found.size() > kMost) Hint->Text += Format("and {0} more", found.size() - kMost);
}

// ---- The log
void LogConsole::AddRows(size_t line) {
    constexpr int kMostRows = 3;  // of one line; a tap copies all of it
    std::string_view rest = _lines[line].Text;
    // The test for i == 0 gives an empty line a row of its own. With 130 letters to a row, 300
    // plain letters make rows of 130, 130 and 40; 400 fill three rows, and " ..." stands for the
    // last 10.
    for (int i = 0; i < kMostRows && (i == 0 || !rest.empty()); ++i) {
        // The limit counts bytes. In UTF-8 the later bytes of a letter have the form 10xxxxxx, so
        // the cut moves back until it stands before a first byte.
        size_t end = std::min(rest.size(), size_t(RowLetters));
        while (end < rest.size() && (rest[end] & 0xC0) == 0x80) --end;  // don't cut a letter in two
        _rows.push_back({line, std::string(rest.substr(0, end))});
        rest.remove_prefix(end);
    }
    if (!rest.empty()) _rows.back().Text += " ...";
}

void LogConsole::ReadLog() {
    // Stores the new count and compares the old one with it, so an unchanged log costs nothing
    // more.
    if (std::exchange(_seen, LogLines::Count()) == LogLines::Count()) return;
    // Asked before the rows are cleared. A vertical position of 0 is the bottom, and a reader who
    // has scrolled up isn't pulled back down.
    bool wasAtEnd = _rows.empty() || Lines->Normalised().y < 0.01f;
    _lines.clear();
    _rows.clear();
    for (const LogLine& message : LogLines::Recent(LogLines::kKept)) {
        // A message with line breaks becomes several lines, and an empty one gives none.
        std::istringstream text(message.Text);
        for (std::string line; std::getline(text, line);) {
            _lines.push_back({message.Level, line});
            AddRows(_lines.size() - 1);
        }
    }
    Lines->Content->SetSize(1, float(_rows.size()) * RowHeight);
    // Follows the new size, since the position is a share of it.
    if (wasAtEnd) Lines->SetNormalised(1, 0);
}

void LogConsole::OnFrame() {
    if (!Window->ActiveSelf()) return;
    ShowHint();
    ReadLog();
}

void LogConsole::OnLateFrame() {
    if (!Window->ActiveSelf()) return;
    float height = Lines->Obj().GetComponent<UiRect>()->Size().y;
    // The position is 1 at the top. With 100 rows of 24 and a view 480 high, 1920 units are out of
    // sight; at 0.5, 960 of them lie above, so the first row is 40 and the count is 20 + 2.
    float above = (1 - Lines->Normalised().y) * std::max(float(_rows.size()) * RowHeight - height, 0.f);
    size_t first = size_t(std::max(above, 0.f) / RowHeight), count = size_t(height / RowHeight) + 2;
    // The pool only grows; views that fall past the last row are switched off below.
    while (_views.size() < count)
        _views.push_back(RowTemplate->Instantiate(&Lines->Content->Obj()).GetComponent<LogConsoleRow>());
    for (size_t i = 0; i < _views.size(); ++i) {
        LogConsoleRow& view = *_views[i];
        bool isUsed = first + i < _rows.size();
        view.Obj().SetActive(isUsed);
        if (!isUsed) continue;
        const Row& row = _rows[first + i];
        view.Obj().GetComponent<UiRect>()->Position.y = -float(first + i) * RowHeight;
        view.Text->Text = row.Text;
        // at() throws for a level without a colour, so Colours needs an entry for each level that
        // can be logged.
        view.Text->Colour = Colours.at(size_t(_lines[row.Line].Level));
        view.Line = _lines[row.Line].Text;
    }
}
