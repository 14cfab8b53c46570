// The log inside the game, with a command line. A small button opens it.
#pragma once
#include "engine/core/log/LogLines.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/text/InputField.h"

// One row of the log. A tap copies the whole line that it belongs to.
class LogConsoleRow : public Component, public IPointerClick {
    COMPONENT(LogConsoleRow, Component)
public:
    Ref<Label> Text;
    std::string Line;

    void OnPointerClick(const PointerEvent&) override;
};

class LogConsole : public Component {
    COMPONENT(LogConsole, Component)
public:
    Ref<SceneObject> Window, Popup;
    Ref<ScrollView> Lines;
    Ref<Prefab> RowTemplate;
    float RowHeight = 24;         // canvas units
    int RowLetters = 130;         // that fit into a row
    std::vector<Colour> Colours;  // of information, warnings and errors
    Ref<InputField> CommandLine;
    Ref<Label> Hint;  // the commands that begin with what is typed

    void ShowLogWindow();
    void HideLogWindow();
    void SetPopupEnabled(bool value);
    bool IsPopupEnabled() const { return _isPopupEnabled; }
    void Submit(std::string text);
    void SubmitTyped() { Submit(CommandLine->Text); }

    void OnFrame() override;
    void OnLateFrame() override;

private:
    struct Row {
        size_t Line;
        std::string Text;
    };
    void ReadLog();
    void AddRows(size_t line);
    void ShowHint();

    std::vector<LogLine> _lines;
    std::vector<Row> _rows;
    std::vector<Ref<LogConsoleRow>> _views;  // only as many as are visible
    uint64_t _seen = 0;
    bool _isPopupEnabled = false;
    std::optional<std::string> _hinted;  // the typed text that the hint is for
};
