/*
 * Keeps one character per village site in a string that is cut into shards of 1024 characters.
 * Reading and writing share the same step from site index to position, then split the position
 * into a shard key and a place in that shard. Reads leave the village as it is and take whatever
 * is absent for untouched, while writes add the shard they need.
 */
#include "Server/Players/SiteFlags.h"

#include "Entities/Village.pb.h"

namespace Nimb::Server::SiteFlags {

namespace {

constexpr int shardSize = 1024, siteSlotsInGroup = 36, indexStepOfGroups = 1'000'000;
constexpr char cleaned = 'o', nothingCollected = '0';

// Packs the sparse index, group times a million plus slot, into a dense position of 36 slots per
// group: 30,000,020 becomes 30 * 36 + 20 = 1100, which is place 76 of shard 1.
int PositionOf(VillageSiteIndex site) {
    const int index = site.GetValue();
    return index / indexStepOfGroups * siteSlotsInGroup + index % indexStepOfGroups;
}

char FlagOf(const Protocol::ProtoVillageDetail& village, VillageSiteIndex site) {
    const int position = PositionOf(site);
    for (const auto& shard : village.sitecleanflags()) {
        if (shard.shardkey() != position / shardSize) continue;
        const auto place = static_cast<std::size_t>(position % shardSize);
        return place < shard.flags().size() ? shard.flags()[place] : nothingCollected;
    }
    return nothingCollected;
}

std::string& ShardOf(Protocol::ProtoVillageDetail& village, int key) {
    for (auto& shard : *village.mutable_sitecleanflags()) {
        if (shard.shardkey() == key) return *shard.mutable_flags();
    }
    auto& shard = *village.add_sitecleanflags();
    // Filled to full length at once, so that every place in the new shard can be written by index.
    shard.set_shardkey(key);
    *shard.mutable_flags() = std::string(shardSize, nothingCollected);
    return *shard.mutable_flags();
}

void SetFlag(Protocol::ProtoVillageDetail& village, VillageSiteIndex site, char flag) {
    const int position = PositionOf(site);
    ShardOf(village, position / shardSize)[static_cast<std::size_t>(position % shardSize)] = flag;
}

}

bool IsCleaned(const Protocol::ProtoVillageDetail& village, VillageSiteIndex site) {
    return FlagOf(village, site) == cleaned;
}

// The cleaned mark must be ruled out first, as 'o' - '0' would read as a count of 63.
int CollectedCount(const Protocol::ProtoVillageDetail& village, VillageSiteIndex site) {
    return IsCleaned(village, site) ? 0 : FlagOf(village, site) - nothingCollected;
}

void SetCleaned(Protocol::ProtoVillageDetail& village, VillageSiteIndex site) { SetFlag(village, site, cleaned); }

// A count of 3 is stored as '3' and 10 as ':'. Counts have to stay from 0 to 62, because 63 gives
// the cleaned mark.
void SetCollectedCount(Protocol::ProtoVillageDetail& village, VillageSiteIndex site, int count) {
    SetFlag(village, site, static_cast<char>(nothingCollected + count));
}

}
