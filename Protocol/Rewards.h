#pragma once

#include "Base/Records/RewardGroup.h"
#include "Protocol/Fwd.h"

namespace Nimb::Protocol {

// What the player has received with an answer, one entry for each change. A block that is new and comes with an amount
// is there twice. Throws an ArgumentOutOfRangeException for a currency that the game does not know.
Base::RewardGroup Parse(const ProtoItemUpdateResult& result);

}
