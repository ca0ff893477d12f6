#pragma once

#include <memory>

#include "Features/MapEditor/Rules/Fwd.h"
#include "Features/MultiPlay/Model/Rules/RuleClass.h"

namespace Nimb::Game {

// Whose rules are edited, which decides what they can begin with.
struct RuleHolderInfo {
    RuleHolderType HolderType = RuleHolderType::Scene;
    // Null for a scene.
    std::shared_ptr<IPlayStockEdited> StockInfo;

    static RuleHolderInfo Scene() { return {}; }
    static RuleHolderInfo Stock(std::shared_ptr<IPlayStockEdited> stock);
};

}
