/*
 * Builds an empty village record under a fixed owner, and turns site and site group records into
 * the forms that are written to a file.
 */
#include "Model/Records/Village/NPCVillageData.h"

namespace Nimb::Model {

NPCVillageData NPCVillageData::CreateEmpty(VillageLayoutName layoutName) {
    const VillageSimpleRecord simple(VillageGuid(), GCell2(), layoutName, Mid("NPCVillage"), CMeter2());
    return {.VillageRecord = Model::VillageRecord(simple)};
}

SiteCleanRecordSetSerde Marshal(const SiteCleanRecordSet& sites) {
    SiteCleanRecordSetSerde file;
    for (const auto& [index, site] : sites.ProgressSites()) {
        file.CleaningSites.push_back({index, site.CollectingCount, site.IsCleaned});
    }
    // Comes from an unordered set, so the order of the cleaned sites in the file is not fixed.
    file.CleanedSites = {sites.GetOwnedSites().begin(), sites.GetOwnedSites().end()};
    return file;
}

SiteGroupUnlockRecordSerde Marshal(const SiteGroupUnlockRecord& groups) { return {groups.Get()}; }

}
