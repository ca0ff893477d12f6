#pragma once

#include "Game/Flows/Fwd.h"
#include "Game/Openers/Fwd.h"
#include "Game/Previews/Fwd.h"
#include "Game/Roaming/Fwd.h"

namespace Nimb::Data {
enum class BlueprintButtonSize;
}
namespace Nimb::Framework {
class RedDotFlag;
class UIElementPrice;
}
namespace Nimb::Network {
struct IBlueprintApi;
struct IUserQueryApi;
}

// Where players find the blueprints of the game and of each other.
namespace Nimb::Game {

class BlueprintListItem;
class BlueprintListItems;
class PublishedBlueprintRewardFlag;
class PublishedBlueprintRewardRecord;
class UIBlueprintInteractionCountPresenter;
class UIPublishedBlueprintCellRewardPresenter;
struct PublishedBlueprintReward;

}
