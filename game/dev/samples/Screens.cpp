/*
 * Fills a shop page with forty tiles and draws a turning figure into a picture of the interface.
 * What a tile shows is computed from its index and the page number, so the same page always looks
 * the same. The figure's renderers are switched off at the start and drawn by hand, and their
 * items are then moved from the frame into a preview of its own.
 */
#include "game/dev/samples/Screens.h"

DESCRIBE(ShopTile) {
    FIELDS(Name, Price, Icon, Coin, Rarity, Glow, Lock);
}
DESCRIBE(ShopScreen) {
    FIELDS(Tiles, Tile, View, Dialog);
    METHODS(Page, OpenDialog, CloseDialog, Buy);
}
DESCRIBE(TurnFigure) {
    FIELDS(Model, Angle);
}

void ShopScreen::Page(int number, bool shown) {
    if (!shown) return;
    struct Item {
        const char *Name, *Icon;
    };
    static const Item kItems[] = {{"Carbine M4", "ui/rifle"},    {"Wasp 9", "ui/smg"},
                                  {"Longbow .50", "ui/sniper"},  {"Breaker", "ui/shotgun"},
                                  {"Falcon", "ui/pistol"},       {"Steel helmet", "ui/helmet"},
                                  {"Plated vest", "ui/vest"},    {"Field medkit", "ui/medkit"},
                                  {"Граната Ф-1", "ui/grenade"}, {"Trench knife", "ui/knife"}};
    static const Colour kRarity[] = {{0.62f, 0.69f, 0.75f, 1},
                                     {0.37f, 0.82f, 0.54f, 1},
                                     {0.34f, 0.66f, 0.91f, 1},
                                     {0.72f, 0.45f, 0.95f, 1},
                                     {1, 0.69f, 0.18f, 1}};
    auto old = Tiles->Obj().Children();
    for (SceneObject* o : old) o->SetActive(false), World::Destroy(*o);
    for (int i = 0; i < 40; ++i) {
        // The divisors must match the lengths of the two tables, and the page number must not be
        // negative, or the index leaves them. Tile 5 of page 2 gets kind 11 % 10 = 1, the Wasp 9,
        // and rarity 37 % 5 = 2.
        int kind = (i + number * 3) % 10, rarity = (i * 7 + number) % 5;
        auto tile = Tile->Instantiate(&Tiles->Obj()).GetComponent<ShopTile>();
        tile->Name->Text = kItems[kind].Name;
        tile->Icon->Sprite = Content::Find<Sprite>(kItems[kind].Icon);
        // Prices run from 150 to 2250 in steps of 75; tile 3 costs 150 + 75 * 10 = 900. As 13 and
        // 29 share no factor, the first 29 tiles all differ.
        tile->Price->Text = std::to_string(150 + 75 * ((i * 13) % 29));
        tile->Rarity->Colour = kRarity[rarity];
        tile->Glow->Colour = kRarity[rarity], tile->Glow->Colour.a = 0.32f;
        // Locks tiles 7, 16, 25 and 34.
        tile->Lock->SetActive(i % 9 == 7);
        tile->Obj().GetComponent<Button>()->Click.Add(this, &ShopScreen::OpenDialog);
    }
    View->SetNormalised(1, 1);
}

void TurnFigure::OnStarted() {
    if (Model) _parts = Model->GetComponentsInChildren<MeshRenderer>();
    for (auto& part : _parts) part->SetEnabled(false);
}

void TurnFigure::Draw(Frame& frame) {
    auto image = Obj().GetComponent<RawImage>();
    if (!image || !image->Texture || !Model) return;
    Model->SetLocalRotation(Euler({0, Angle, 0}));
    // Marks where the frame's own items end. What the parts add behind it is copied to the preview
    // and then cut off, so the figure doesn't show up in the main picture.
    size_t first = frame.Items.size();
    for (auto& part : _parts)
        if (part) part->Draw(frame);

    Vec2 size = Obj().GetComponent<UiRect>()->ScreenBox().Size();
    Preview& preview = frame.Previews.emplace_back();
    preview.TextureId = image->Texture->NeedId();
    // A collapsed rectangle still gets one pixel, so the size is never zero.
    preview.Width = std::max(int(size.x), 1);
    preview.Height = std::max(int(size.y), 1);
    preview.Eye = {.Eye = Affine::From({0, 0.95f, -3.6f}, {}, {1, 1, 1}), .FieldOfView = 36};
    preview.Lights = {.Direction = {-0.5f, -0.6f, 1},
                      .Sun = {1, 0.94f, 0.84f},
                      .Strength = 1.8f,
                      .Sky = {0.7f, 0.77f, 0.87f},
                      .Ground = {0.5f, 0.48f, 0.45f}};
    preview.Items.assign(frame.Items.begin() + ptrdiff_t(first), frame.Items.end());
    frame.Items.resize(first);
}
