#pragma once

#include "Server/Fwd.h"

// What the game's rpcs do, by subject. Each function enters its rpcs into the table.
namespace Nimb::Server {

void AddAccounts(CallTable& calls);
void AddEntering(CallTable& calls);
void AddNames(CallTable& calls);
void AddWorld(CallTable& calls);
void AddBuildings(CallTable& calls);
void AddBuildTutorials(CallTable& calls);
void AddAttractions(CallTable& calls);
void AddSites(CallTable& calls);
void AddShops(CallTable& calls);
void AddMails(CallTable& calls);
void AddStores(CallTable& calls);
void AddCashShop(CallTable& calls);
void AddHome(CallTable& calls);
void AddMoving(CallTable& calls);
void AddVisits(CallTable& calls);
void AddFollows(CallTable& calls);
void AddProfiles(CallTable& calls);
void AddProgress(CallTable& calls);
void AddPipos(CallTable& calls);
void AddBlockGacha(CallTable& calls);
void AddBlueprintMarket(CallTable& calls);
void AddMagazine(CallTable& calls);
void AddBlueprintBuilds(CallTable& calls);
void AddCreators(CallTable& calls);
void AddStorage(CallTable& calls);
void AddCityTours(CallTable& calls);
void AddCityRatings(CallTable& calls);
void AddBlockGifts(CallTable& calls);
void AddMissions(CallTable& calls);
void AddItems(CallTable& calls);
void AddQuests(CallTable& calls);

CallTable AllActions();

}
