/*
 * Tells whose rules are edited when they belong to a stock, and throws on a null stock.
 */
#include "Features/MapEditor/Rules/RuleHolderInfo.h"

#include "Features/MultiPlay/Model/Maps/PlayStocks.h"

namespace Nimb::Game {

RuleHolderInfo RuleHolderInfo::Stock(std::shared_ptr<IPlayStockEdited> stock) {
    if (!stock) throw ArgumentOutOfRangeException("stock");
    // Read before the pointer is moved into the result.
    const bool isArea = stock->Type() == PlayStockType::Area;
    return {isArea ? RuleHolderType::Area : RuleHolderType::Prop, std::move(stock)};
}

}
