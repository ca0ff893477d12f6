#pragma once

#include "Features/BlueprintCatalog/Fwd.h"

// Where creators look after the blueprints that they sell, and climb from grade to grade.
namespace Nimb::Game {

class BlueprintMarketPanelOpener;
class CreatorStudioBridgePanelOpener;
class PublishedBlueprintManagementPanelOpener;

}
