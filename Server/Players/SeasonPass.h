#pragma once

#include "Server/Fwd.h"

namespace Nimb::Data {
struct VeskPassPeriodInfo;
}

// The pass of a season, for which missions earn experience.
namespace Nimb::Server::SeasonPass {

inline constexpr const char *NoSeason = "SVR_ERROR_53900_NOT_THE_VESK_PASS_PERIOD",
                            *OtherSeason = "SVR_ERROR_53902_INVALID_VESK_PASS_KEY";

// Turns to the season that is on. What was reached in the last one and not taken comes by mail, which the answer tells
// once. Between seasons the answer is empty.
Protocol::ProtoGetVeskPassInfoRes Renew(Caller& caller);
// Throws a Refusal when the player has yet to hear of another season, or that there is none.
const Data::VeskPassPeriodInfo& SeasonOf(const Caller& caller);
// The same for whoever sees the pass with that key.
const Data::VeskPassPeriodInfo& SeasonOf(const Caller& caller, int shownKey);

}
