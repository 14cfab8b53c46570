/*
 * Opens a list with a new row for each option and closes it after a choice, another click, a tap
 * beside it or disabling. Open builds the cover, moves List into it and fills it; Close takes this
 * apart, and _cover alone tells whether the list is open. The late frame copies the chosen option
 * to Caption and Picture, so they also follow a silent choice.
 */
#include "engine/ui/controls/Dropdown.h"

#include "engine/ui/Ui.h"
#include "engine/ui/controls/Button.h"

namespace eng {

DESCRIBE(Dropdown) {
    FIELDS(Options, Chosen, Caption, Picture, List, Row, Changed);
    METHODS(Choose, ChooseSilently, Open, Close);
}

void Dropdown::ChooseSilently(int i) {
    // With three options, 7 becomes 2 and -1 becomes 0. Without options Chosen stays as it is,
    // since there is no range to clamp to.
    if (!Options.empty()) Chosen = std::clamp(i, 0, int(Options.size()) - 1);
}
void Dropdown::Choose(int i) {
    int before = Chosen;
    ChooseSilently(i);
    // Closed before Changed is raised, so its handlers find no open list.
    Close();
    if (Chosen != before) Changed.Invoke(Chosen);
}

void Dropdown::Open() {
    if (IsOpen() || !IsUsable() || !List || !Row) return;
    Cover();
    // Read before the new parent and anchors can change them. With both anchors at one point,
    // SizeOffset is the whole size.
    Vec2 place = List->ScreenPosition(), size = List->Size();
    List->Obj().SetParent(_cover.Get());
    List->AnchorMin = List->AnchorMax = {0.5f, 0.5f};
    List->SizeOffset = size;
    List->SetScreenPosition(place);
    for (size_t i = 0; i < Options.size(); ++i) AddRow(i);
    List->Obj().SetActive(true);
}

// Lays an invisible button over the whole screen: a tap beside the list closes it.
void Dropdown::Cover() {
    SceneObject* top = &Obj();  // the root canvas
    for (SceneObject* o = top; o; o = o->Parent())
        if (o->GetComponent<Canvas>()) top = o;
    SceneObject& cover = World::Create("Cover", top);
    auto rect = cover.AddComponent<UiRect>();
    rect->AnchorMin = {0, 0};
    rect->AnchorMax = {1, 1};
    rect->SizeOffset = {0, 0};
    cover.AddComponent<Image>()->Colour.a = 0;
    cover.AddComponent<Button>()->Click.Add(this, &Dropdown::Close);
    _cover = &cover;
}

void Dropdown::AddRow(size_t option) {
    const auto& [text, sprite] = Options[option];
    SceneObject& row = Row->Instantiate(&List->Obj());
    _made.emplace_back(&row);
    for (auto& part : row.GetComponentsInChildren<Graphic>(Inactive::Include)) {
        if (auto* label = Cast<Label>(part.Get())) label->Text = text;
        if (auto* picture = Cast<Image>(part.Get()); picture && part->Obj().Name == "Picture") {
            picture->Sprite = sprite;
            picture->SetEnabled(bool(sprite));
        }
    }
    if (auto button = row.GetComponent<Button>())
        button->Click.Add(this, [this, option] { Choose(int(option)); });
}

void Dropdown::Close() {
    if (!IsOpen()) return;
    for (auto& row : _made)
        if (row) {
            row->SetActive(false);
            World::Destroy(*row);
        }
    _made.clear();
    if (List) {
        Vec2 place = List->ScreenPosition();
        List->Obj().SetActive(false);
        // The list must leave the cover before that is destroyed, or it would go with it.
        List->Obj().SetParent(&Obj());
        List->SetScreenPosition(place);
    }
    _cover->SetActive(false);
    World::Destroy(*_cover);
    _cover = nullptr;
}

void Dropdown::OnPointerClick(const PointerEvent&) {
    if (IsOpen()) Close();
    else Open();
}
void Dropdown::OnDisabled() {
    Control::OnDisabled();
    // The cover hangs below the topmost canvas, so disabling the dropdown alone would leave it
    // there.
    Close();
}
void Dropdown::OnLateFrame() {
    Control::OnLateFrame();
    if (Chosen < 0 || Chosen >= int(Options.size())) return;
    if (Caption) Caption->Text = Options[size_t(Chosen)].Text;
    if (Picture) Picture->Sprite = Options[size_t(Chosen)].Picture;
}

}  // namespace eng
