#pragma once

#include "Base/Records/RewardItems.h"
#include "Saves.pb.h"
#include "Server/Fwd.h"

// What players pay for their places in play rooms.
namespace Nimb::Server::PlaySeats {

const RewardItems& PriceOf(const Caller& caller, Saves::PlayRooms::Price price);
// What he paid for a seat on which he never sat comes back.
void Free(Caller& caller);

}
