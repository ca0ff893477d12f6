#pragma once

#include <vector>

#include "Base/Records/KeyAndAmount.h"
#include "Base/Records/RewardPair.h"
#include "Engine/Tasks/Task.h"
#include "Game/Openers/Fwd.h"

// All that there is to know of a thing. With several the player can page through them.
namespace Nimb::Game {

struct IBlockDetailPopupOpener {
    // Whether the player went on to where he gets the block.
    enum class Result { Closed, MoveAndClose };

    virtual ~IBlockDetailPopupOpener() = default;
    virtual Task<> OpenAsync(std::vector<BlockKey> blocks, int selectedIndex) = 0;
    // Shows how many of each there are. Ends when the popup is closed.
    virtual Task<Result> OpenAsync(std::vector<BlockKeyAndAmount> blocks, int selectedIndex) = 0;
    // Of blocks that the player may not have.
    virtual Task<> OpenForSaleProductAsync(std::vector<BlockKey> blocks, int selectedIndex) = 0;
};

// Ends when the popup is open.
struct IBlockListPopupOpener {
    virtual ~IBlockListPopupOpener() = default;
    // All blocks of a building.
    virtual Task<> OpenAsync(const StructureModel& structure) = 0;
};

struct ICostumeDetailPopupOpener {
    virtual ~ICostumeDetailPopupOpener() = default;
    virtual Task<> OpenAsync(std::vector<CostumeItemKey> costumes, int selected) = 0;
};

struct IBadgeDetailPopupOpener {
    virtual ~IBadgeDetailPopupOpener() = default;
    virtual Task<> OpenAsync(std::vector<BadgeKey> badges, int selectedIndex) = 0;
};

// What a package holds, in the order in which it is shown.
struct PackageRewardListInputModel {
    // Neither blocks nor costumes.
    std::vector<RewardPair> RewardPairs;
    std::vector<RewardPair> Costumes;
    std::vector<BlockKeyAndAmount> SpecialBlockKeyAndAmounts, MannequinBlockKeyAndAmounts;
    std::vector<BlockKey> NormalBlockKeys;
};

struct IPackageRewardListPopupOpener {
    virtual ~IPackageRewardListPopupOpener() = default;
    virtual Task<> OpenAsync(PackageRewardListInputModel model) = 0;
};

}
