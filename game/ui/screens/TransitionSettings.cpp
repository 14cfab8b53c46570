#include "game/ui/screens/TransitionSettings.h"

namespace Zemko::UISystem {

DESCRIBE(TransitionSettingsSO) {
    FIELDS(Settings);
}

}  // namespace Zemko::UISystem
