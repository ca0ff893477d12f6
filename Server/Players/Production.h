#pragma once

#include <string>

#include "Base/Types/TimeValues.h"
#include "Server/Fwd.h"

namespace Nimb::Data {
class ShopBuildingInfo;
}

// Shops with Pipos in them produce all the time, as the client reckons it, too.
namespace Nimb::Server::Production {

// Begins with the first Pipo. Throws a Refusal for a shop that is not open.
Protocol::ProtoSegmentProductionInfo& Of(Caller& caller, const std::string& shop);
const Data::ShopBuildingInfo& BuildingOf(const Caller& caller, const std::string& shop);

// Brings the shop up to date: what it has finished since then lies in its store.
void Advance(Caller& caller, Protocol::ProtoSegmentProductionInfo& production);
// Empties the store and tells what it was worth.
std::int64_t Collect(Caller& caller, Protocol::ProtoSegmentProductionInfo& production);
// All that the client has to know of the shop after a change.
Protocol::ProtoSegmentProductionUpdateResult Describe(const Caller& caller,
                                                      const Protocol::ProtoSegmentProductionInfo& production);

}
