#pragma once

#include <memory>

#include "Features/MapEditor/Editing/Fwd.h"

namespace Nimb::Game::StockServices {

// For screens about one stock: its scene, the stock, and its constants.
Owned<Container> Create(Container& parent, const std::shared_ptr<PlaySceneEdited>& scene,
                        const std::shared_ptr<IPlayStockEdited>& stock);

}
