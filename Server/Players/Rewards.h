#pragma once

#include "Base/Records/RewardGroup.h"
#include "Server/Fwd.h"

// Rewards of the reward table, which the client takes over by itself from their script.
namespace Nimb::Server::Rewards {

RewardScript Give(Caller& caller, int rewardKey);

}
