#pragma once

#include <utility>
#include <vector>

#include "Base/Types/BuildingKeys.h"
#include "Engine/Tasks/Task.h"
#include "Game/Flows/Fwd.h"

namespace Nimb::Game {

// Presents buildings that the player can build from now on.
class UnlockBuildingDetailPopupOpener : public Object {
public:
    // The mark is set for one that is new.
    using Building = std::pair<BuildingKey, bool>;

    explicit UnlockBuildingDetailPopupOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}

    Task<> PromptAsync(std::vector<Building> buildings);

private:
    Framework::PopupOpener& _popupOpener;
};

}
