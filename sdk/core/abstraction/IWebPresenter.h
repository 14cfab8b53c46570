// Opens web pages for the player.
#pragma once
#include <string>

#include "sdk/core/Bindable.h"

namespace VelloranSDK::Module::Core {

class IWebPresenter {
    BINDABLE(IWebPresenter)
public:
    virtual ~IWebPresenter() = default;
    virtual void Show(const std::string& url) = 0;
};

}  // namespace VelloranSDK::Module::Core
