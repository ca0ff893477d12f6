#include "Server/Actions/Actions.h"

#include "Server/Calls/CallTable.h"

namespace Nimb::Server {

CallTable AllActions() {
    CallTable calls;
    for (const auto add :
         {AddAccounts,       AddEntering,    AddNames,           AddWorld,      AddMoving,          AddBuildings,
          AddBuildTutorials, AddAttractions, AddSites,           AddShops,      AddMails,           AddStores,
          AddCashShop,       AddHome,        AddVisits,          AddFollows,    AddProfiles,        AddProgress,
          AddPipos,          AddBlockGacha,  AddBlueprintMarket, AddMagazine,   AddBlueprintBuilds, AddCreators,
          AddStorage,        AddCityTours,   AddCityRatings,     AddBlockGifts, AddMissions,        AddItems,
          AddQuests}) {
        add(calls);
    }
    return calls;
}

}
