#pragma once

#include "Base/Types/VillageKeys.h"
#include "Server/Fwd.h"

// A village tells by one character each how far its sites are restored.
namespace Nimb::Server::SiteFlags {

bool IsCleaned(const Protocol::ProtoVillageDetail& village, VillageSiteIndex site);
int CollectedCount(const Protocol::ProtoVillageDetail& village, VillageSiteIndex site);
void SetCleaned(Protocol::ProtoVillageDetail& village, VillageSiteIndex site);
void SetCollectedCount(Protocol::ProtoVillageDetail& village, VillageSiteIndex site, int count);

}
