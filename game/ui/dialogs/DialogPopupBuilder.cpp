#include "game/ui/dialogs/DialogPopupBuilder.h"

#include "engine/content/AssetLoad.h"
#include "game/core/Services.h"
#include "game/ui/dialogs/PopupContainer.h"

namespace Zemko::UISystem {

static constexpr const char* kNoContainer = "Popup Container Not Found";

static Ref<DialogPopup> Make(const Ref<Prefab>& asset, SceneObject& container,
                             DialogPopupBuilder::Result result, std::function<void()> hideCallback) {
    if (!asset) return {};
    SceneObject& object = asset->Instantiate(&container);
    auto popup = object.GetComponent<DialogPopup>();
    if (!popup) {
        World::Destroy(object);
        return {};
    }
    popup->Source = asset;
    if (result) popup->ResultEvent.Add(popup.Get(), std::move(result));
    if (hideCallback) popup->HideEvent.Add(popup.Get(), std::move(hideCallback));
    return popup;
}

// ---- At once
Ref<DialogPopup> DialogPopupBuilder::TryBuild(const Ref<Prefab>& asset, Result result) {
    auto container = The<PopupContainer>;
    if (!container) {
        LogError(kNoContainer);
        return {};
    }
    Ref<DialogPopup> popup = Make(asset, container->Obj(), std::move(result), {});
    if (!popup) LogError("Error build");
    return popup;
}
Ref<DialogPopup> DialogPopupBuilder::TryBuild(const std::string& assetKey, Result result) {
    return TryBuild(Content::Find<Prefab>(assetKey), std::move(result));
}

// ---- Later
static Routine MakeLater(Ref<PopupContainer> container, Ref<Prefab> asset, DialogPopupBuilder::Result result,
                         std::function<void()> hideCallback, std::function<void(Ref<DialogPopup>)> done) {
    auto load = std::make_shared<AssetLoad>((asset ? asset->AssetPath : "") + ".prefab");
    while (!load->IsDone()) co_await NextFrame{};
    done(Make(asset, container->Obj(), result, hideCallback));
}

void DialogPopupBuilder::TryBuildAsync(Ref<Prefab> asset, Result result, Loaded loadedCallback,
                                       std::function<void()> hideCallback) {
    auto container = The<PopupContainer>;
    if (!container) {
        LogError(kNoContainer);
        if (loadedCallback) loadedCallback(false, nullptr);
        return;
    }
    auto done = [loadedCallback](Ref<DialogPopup> popup) {
        if (!popup) LogError("Error build");
        if (loadedCallback) loadedCallback(bool(popup), popup);
    };
    container->StartRoutine(MakeLater(container, asset, std::move(result), std::move(hideCallback), done));
}

std::shared_ptr<const DialogPopupBuilder::Build> DialogPopupBuilder::BuildAsync(
    Ref<Prefab> asset, Result result, std::function<void()> hideCallback) {
    auto container = The<PopupContainer>;
    if (!container) throw std::runtime_error(kNoContainer);
    auto build = std::make_shared<Build>();
    auto done = [build](Ref<DialogPopup> popup) { *build = {true, popup}; };
    container->StartRoutine(MakeLater(container, asset, std::move(result), std::move(hideCallback), done));
    return build;
}

}  // namespace Zemko::UISystem
