#include "Server/Actions/Actions.h"

#include "Server/Calls/CallTable.h"

namespace Nimb::Server {

CallTable AllActions() {
    CallTable calls;
    for (const auto add : {AddEntering, AddNames, AddWorld, AddBuildings, AddBuildTutorials, AddAttractions, AddSites,
                           AddShops, AddMails, AddStores, AddHome, AddVisits, AddQuests}) {
        add(calls);
    }
    return calls;
}

}
