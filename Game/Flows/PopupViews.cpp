#include "Game/Flows/PopupViews.h"

#include "Engine/Tasks/Await.h"

namespace Nimb::Game {

Task<> PopupViews::WaitUntilClosedAsync(const SceneObject& popup) {
    return WaitWhile([popup = Handle(&popup)] { return static_cast<bool>(popup); });
}

}
