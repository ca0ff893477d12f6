#pragma once

#include "Base/Records/RewardPair.h"
#include "Base/Types/Amounts.h"
#include "Base/Types/ShopTypes.h"
#include "Model/Records/Fwd.h"
#include "Model/Records/Wire/ProtoList.h"

// Currencies, and what an answer of the server has changed about them. Every pair is the free and the paid part.
namespace Nimb::Model {

// Zeros for a currency that the list lacks. Throws an ArgumentOutOfRangeException at one that the game does not know.
LongPair GetCurrency(const ProtoList<Protocol::ProtoCurrencyInfo>& currencyInfos, CurrencyType type);
LongPair ToAmount(const Protocol::ProtoCurrencyInfo& info);
CrystalAmount GetCrystalAmount(const Protocol::ProtoCrystalUpdateInfo& info);

LongPair GetBeforeAmount(const Protocol::ProtoCurrencyUpdateResult& update);
LongPair GetAfterAmount(const Protocol::ProtoCurrencyUpdateResult& update);
std::int64_t GetDeltaFree(const Protocol::ProtoCurrencyUpdateResult& update);
std::int64_t GetDeltaPaid(const Protocol::ProtoCurrencyUpdateResult& update);
std::int64_t GetDelta(const Protocol::ProtoCurrencyUpdateResult& update);
int GetDelta(const Protocol::ProtoItemInventoryUpdateInfo& update);
std::int64_t GetDelta(const Protocol::ProtoTimeCurrencyUpdateResult& update);
RewardPair ToRewardPair(const Protocol::ProtoCurrencyUpdatePair& update);

Protocol::ProtoTimeCurrencyPayKind Marshal(TimeCurrencyPayKind kind);

}
