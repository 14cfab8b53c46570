// Makes dialogs. The caller shows them:
//     DialogPopupBuilder::TryBuildAsync(LeaveDialog, [this](int answer) { ... },
//                                       [](bool built, Ref<DialogPopup> popup) { if (built) popup->Show();
//                                       });
// All callbacks are optional, and are dropped with the dialog.
#pragma once
#include "game/ui/dialogs/DialogPopup.h"

namespace Zemko::UISystem {

class DialogPopupBuilder {
public:
    using Result = std::function<void(int)>;
    using Loaded = std::function<void(bool, Ref<DialogPopup>)>;

    // Builds at once. Returns none, and logs why, without a container or a DialogPopup in the template.
    static Ref<DialogPopup> TryBuild(const Ref<Prefab>& asset, Result result = {});
    static Ref<DialogPopup> TryBuild(const std::string& assetKey, Result result = {});

    // Builds in a later frame; without a container `loadedCallback` is called at once.
    static void TryBuildAsync(Ref<Prefab> asset, Result result, Loaded loadedCallback,
                              std::function<void()> hideCallback = {});

    // Lets a routine wait for the dialog:
    //     auto build = DialogPopupBuilder::BuildAsync(Dialog);
    //     while (!build->IsDone) co_await NextFrame{};
    struct Build {
        bool IsDone = false;
        Ref<DialogPopup> Popup;  // none when it failed
    };
    // Throws without a container.
    static std::shared_ptr<const Build> BuildAsync(Ref<Prefab> asset, Result result = {},
                                                   std::function<void()> hideCallback = {});
};

}  // namespace Zemko::UISystem
