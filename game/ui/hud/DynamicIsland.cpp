#include "game/ui/hud/DynamicIsland.h"

#include "engine/ui/Ui.h"
#include "game/core/Services.h"
#include "game/player/health/PlayerHealth.h"
#include "game/ui/hud/GameCanvas.h"

DESCRIBE(DynamicIslandCanvas) {
    FIELDS(GetCanvas, FrameView);
    NEEDS(FrameView);
}
DESCRIBE(DynamicIslandHealth) {
    FIELDS(ProgressView);
    NEEDS(ProgressView);
}

void DynamicIslandCanvas::OnEnabled() {
    FrameView->Obj().SetActive(!Ui::Cutouts.empty());
    if (Ui::Cutouts.empty()) return;
    Ui::ForceLayout();  // the canvas has no size yet while its scene is made
    Box hole = Ui::Cutouts.front();
    float pixels = GetCanvas ? GetCanvas->ScaleFactor() : 1;
    FrameView->SetSize(hole.Size() * (1 / pixels));
    FrameView->SetScreenPosition({hole.Min.x, hole.Max.y});
}

void DynamicIslandHealth::OnStarted() {
    if (auto canvas = The<GameCanvas>) _playerHealth = canvas->PlayersHealth();
}
void DynamicIslandHealth::OnFrame() {
    if (_playerHealth) ProgressView->Fill = Divide(_playerHealth->GetHealth(), _playerHealth->MaxHealth);
}
