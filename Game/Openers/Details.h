#pragma once

#include <vector>

#include "Engine/Tasks/Task.h"
#include "Game/Openers/Fwd.h"

// All that there is to know of a thing. With several the player can page through them.
namespace Nimb::Game {

struct IBlockDetailPopupOpener {
    virtual ~IBlockDetailPopupOpener() = default;
    // Of blocks that the player may not have.
    virtual Task<> OpenForSaleProductAsync(std::vector<BlockKey> blocks, int selectedIndex) = 0;
};

struct IBadgeDetailPopupOpener {
    virtual ~IBadgeDetailPopupOpener() = default;
    virtual Task<> OpenAsync(std::vector<BadgeKey> badges, int selectedIndex) = 0;
};

}
