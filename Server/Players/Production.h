#pragma once

#include "Base/Types/TimeValues.h"
#include "Server/Fwd.h"

// Shops with Pipos in them produce all the time, as the client reckons it, too.
namespace Nimb::Server::Production {

// Brings the shop up to date: what it has finished since then lies in its store.
void Advance(Caller& caller, Protocol::ProtoSegmentProductionInfo& production);
// Empties the store and tells what it was worth.
std::int64_t Collect(Caller& caller, Protocol::ProtoSegmentProductionInfo& production);

}
