#pragma once

#include <memory>
#include <utility>
#include <vector>

#include "Base/Types/BuildingKeys.h"
#include "Engine/Tasks/Task.h"
#include "Game/Flows/Fwd.h"

namespace Nimb::Game {

// Presents blueprints that came to the player ready made.
class BlueprintRewardDetailPopupOpener : public Object {
public:
    using Item = std::pair<std::shared_ptr<BlueprintItemRecord>, BlueprintPresetKey>;

    explicit BlueprintRewardDetailPopupOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}

    // Gives the popup, and does not wait for its end.
    Task<SceneObject*> OpenAsync(std::vector<Item> items);

private:
    Framework::PopupOpener& _popupOpener;
};

}
