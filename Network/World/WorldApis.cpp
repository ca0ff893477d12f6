/*
 * Registers the API classes of this module with the injection container. The headers of the
 * classes are gathered here, so code that calls InstallWorldApis needs none of them. The work
 * itself is done by BindApis, which receives the classes as template arguments.
 */
#include "Network/World/WorldApis.h"

#include "Engine/Injection/Container.h"
#include "Network/World/ApiRequests.h"
#include "Network/World/AttractionApi.h"
#include "Network/World/BlueprintApi.h"
#include "Network/World/BlueprintMagazineApi.h"
#include "Network/World/BuildModeApis.h"
#include "Network/World/BuildingManagementApi.h"
#include "Network/World/CellApi.h"
#include "Network/World/CellRawApi.h"
#include "Network/World/CleanRobotApi.h"
#include "Network/World/CreatorChallengeApi.h"
#include "Network/World/DedicatedApi.h"
#include "Network/World/FillSpecialBlockApi.h"
#include "Network/World/HomeApi.h"
#include "Network/World/MultiPlayApi.h"
#include "Network/World/QuestApi.h"
#include "Network/World/ShopProductionApi.h"
#include "Network/World/SiteApis.h"
#include "Network/World/TimeTicketApi.h"
#include "Network/World/TownManagementApi.h"
#include "Network/World/UserInteractionApi.h"
#include "Network/World/VillageManagementApi.h"
#include "Network/World/WorldQueryApi.h"

namespace Nimb::Network {

// A class that is missing from this list is not bound by this call, even if its header is included
// above. A new API therefore needs both its include and its entry here.
void InstallWorldApis(Container& container) {
    BindApis<WorldQueryApi, VillageManagementApi, BuildingManagementApi, BuildTutorialApi, BuildBlueprintApi, CellApi,
             CellRawApi, QuestApi, BlueprintApi, HomeApi, UserInteractionApi, TownManagementApi, SiteCleanApi,
             SiteGroupApi, CleanRobotApi, TimeTicketApi, BlueprintMagazineApi, AttractionApi, CreatorChallengeApi,
             ShopProductionApi, FillSpecialBlockApi, MultiPlayApi, DedicatedApi>(container);
}

}
