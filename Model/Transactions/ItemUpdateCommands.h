#pragma once

#include "Base/Types/Flags.h"
#include "Model/Transactions/Fwd.h"

namespace Nimb::Model {

// The gains that the HUD shows at once. The others it shows when they have flown there.
enum class FireUIChangeSignalFlag {
    None = 0,
    GreenEssence = 1,
    Crystal = 2,
    BlockPiece = 4,
    BlockMileage = 8,
    SeasonCurrency = 16,
    MultiPlayToken = 32,
    All = 63,
};

// Most answers tell what the player has afterwards in one common form. These append the commands for it.
namespace ItemUpdateResultUtils {

void ParseAndAppendCommands(const Protocol::ProtoItemUpdateResult& update, CommandList& commands,
                            FireUIChangeSignalFlag shownAtOnce, UtcTime requestTime);
void ParseAndAppendCommands(const Protocol::ProtoCurrencyUpdatePair& update, CommandList& commands,
                            FireUIChangeSignalFlag shownAtOnce);
void ParseAndAppendCommands(const Protocol::ProtoTimeCurrencyUpdateResult& update, CommandList& commands,
                            FireUIChangeSignalFlag shownAtOnce);

}

}

template <>
inline constexpr bool Nimb::Base::IsFlags<Nimb::Model::FireUIChangeSignalFlag> = true;
