// Lives for the whole run. It starts the root module, and makes it save whenever the program is paused.
#pragma once
#include "game/core/Services.h"

class IAppRootModule {
public:
    virtual ~IAppRootModule() = default;
    virtual bool IsInitialized() const = 0;
    virtual void Init() = 0;  // may take many frames
    virtual void SaveData() = 0;
    virtual void Shutdown() = 0;
};

namespace Zemko::AppBootSystem {

class AppRoot : public Component {
    COMPONENT(AppRoot, Component)
public:
    enum class States { None, Loading, Ready };

    static inline Event<> AppCloseEvent;  // raised when the program is paused, after everything is saved
    static bool Ready() { return The<AppRoot> && The<AppRoot>->_state == States::Ready; }

    Ref<IAppRootModule> RootModule;

    void Init();

    void OnCreated() override;
    void OnPaused(bool paused) override;
    void OnDestroyed() override;

private:
    Routine WaitForModule();
    void OnAppClose();

    States _state = States::None;
};

}  // namespace Zemko::AppBootSystem
