#include "game/dev/workshop/speed/PerfMenu.h"

#include "engine/content/Scenes.h"
#include "engine/program/App.h"

DESCRIBE(PerfMenu) {
    METHODS(LoadScene);
}

void PerfMenu::OnCreated() {
    constexpr int kUnlimited = 1000;
    App::SetTargetFrameRate(kUnlimited);
}
void PerfMenu::LoadScene(std::string name) {
    Scenes::LoadAsync(std::move(name));
}
