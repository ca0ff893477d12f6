#pragma once

#include "Features/MultiPlay/Room/Fwd.h"

namespace Nimb::Game {

// All that the running map keeps, for its rules.
struct PlayMapStorageCollection {
    PlayMapGlobalVariableStorage& GlobalVariableStorage;
    PlayMapPlayerVariableStorage& PlayerVariableStorage;
    PlayMapStockInstanceStorage& StockInstanceStorage;
    PlayMapPlayerInfoStorage& PlayerInfoStorage;
    PlayMapLeaderboardStorage& LeaderboardStorage;
    PlayMapCountdownStorage& CountdownStorage;
};

}
