/*
 * Builds a child container in which one scene, one stock and that stock's constants can be
 * injected.
 */
#include "Features/MapEditor/Editing/Stocks/StockServices.h"

#include "Engine/Injection/Container.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"

namespace Nimb::Game {

Owned<Container> StockServices::Create(Container& parent, const std::shared_ptr<PlaySceneEdited>& scene,
                                       const std::shared_ptr<IPlayStockEdited>& stock) {
    auto services = MakeOwned<Container>(&parent);
    services->BindSingle(scene);
    services->BindSingle(stock);
    // Points into the stock and shares its ownership, so edits reach the stock itself and no copy
    // is made.
    services->BindSingle(std::shared_ptr<PlayRuleConstantRepo>(stock, &stock->RuleSet.Constants));
    return services;
}

}
