// The page inside the game that shows web addresses.
#pragma once
#include "engine/core/events/Event.h"
#include "sdk/core/Bindable.h"

namespace VelloranSDK::Module::Core {

class IWebView {
    BINDABLE(IWebView)
public:
    virtual ~IWebView() = default;
    eng::Event<> OnShowed, OnClosed;
};

}  // namespace VelloranSDK::Module::Core
