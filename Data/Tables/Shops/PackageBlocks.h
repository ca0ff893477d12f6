#pragma once

#include <functional>

#include "Base/Types/BlockKeys.h"

namespace Nimb::Base {
class RewardItems;
}

// Plain blocks are unlocked once, so those that a player has already bring him nothing.
namespace Nimb::Data::PackageBlocks {

using IsUnlocked = std::function<bool(BlockKey)>;

int CountNew(const RewardItems& rewards, const IsUnlocked& isUnlocked);
// Whether the package is made of such blocks alone.
bool BringNothing(const RewardItems& rewards, const IsUnlocked& isUnlocked);

}
