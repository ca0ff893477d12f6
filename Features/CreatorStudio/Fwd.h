#pragma once

#include "Features/BlueprintCatalog/Fwd.h"

namespace Nimb::Data {
class NewPublishedBlueprintRegistry;
}
namespace Nimb::Network {
struct ICreatorApi;
}

// Where creators look after the blueprints that they sell, and climb from grade to grade.
namespace Nimb::Game {

class CreatorStudioBridgePanelOpener;
class PublishedBlueprintApiProcessor;
class PublishedBlueprintListDeletionServant;
class PublishedBlueprintManagementPanelOpener;
class PublishedBlueprintRewardFlow;
class UIBlueprintTotalCountDotPresenter;
class UIPublishedBlueprintListPresenter;
class UIPublishedBlueprintPicture;
struct PublishedBlueprintEventBus;

}
