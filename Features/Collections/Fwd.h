#pragma once

#include "Game/Flows/Fwd.h"
#include "Game/Rules/Fwd.h"
#include "World/DayNight/Fwd.h"

namespace Nimb::Data {
class CollectingBookGroupMemberSetTable;
class NewBlockRegistry;
}
namespace Nimb::Network {
struct ICollectingBookApi;
struct IPipoCollectionApi;
}

// Books of what the player can collect, and all that there is to know of a block, a costume or a package.
namespace Nimb::Game {

class BlockDetailPopupOpener;
class CollectingBookChecker;
class UIBlockDetailPresenter;

}
