// Makes dialogs. The caller shows them:
//     DialogPopupBuilder::TryBuildAsync(LeaveDialog, [this](int answer) { ... },
//                                       [](bool built, Ref<DialogPopup> popup) { if (built) popup->Show();
//                                       });
// Every callback may be missing. They are dropped with the dialog.
#pragma once
#include "game/ui/dialogs/DialogPopup.h"

namespace Zemko::UISystem {

class DialogPopupBuilder {
public:
    using Result = std::function<void(int)>;
    using Loaded = std::function<void(bool, Ref<DialogPopup>)>;

    // At once. None without a container or when the template has no DialogPopup; the log tells why.
    static Ref<DialogPopup> TryBuild(const Ref<Prefab>& asset, Result result = {});
    static Ref<DialogPopup> TryBuild(const std::string& assetKey, Result result = {});

    // In a later frame; without a container the answer comes at once.
    static void TryBuildAsync(Ref<Prefab> asset, Result result, Loaded loadedCallback,
                              std::function<void()> hideCallback = {});

    // To wait for in a routine:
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
