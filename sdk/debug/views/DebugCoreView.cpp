/*
 * Makes the debug panel's object persistent and passes a click on its close button to VLSDKDebug,
 * which is told to make debug inactive.
 */
#include "sdk/debug/views/DebugCoreView.h"

#include "sdk/debug/VLSDKDebug.h"

namespace VelloranSDK::Module::Debug {

DESCRIBE(DebugCoreView) {
    FIELDS(_tabsParent, _contentParent, _closeButton);
    NEEDS(_tabsParent, _contentParent, _closeButton);
}

void DebugCoreView::OnCreated() {
    Obj().Persistent = true;
    _closeButton->Click.Add(this, &DebugCoreView::Close);
}
void DebugCoreView::Close() {
    VLSDKDebug::Instance().SetDebugActive(false);
}

}  // namespace VelloranSDK::Module::Debug
