#pragma once

#include <algorithm>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Base/Geometry/CellAddress.h"
#include "Base/Geometry/TileMap.h"
#include "Base/Types/LevelKeys.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Players/UserSummaries.h"
#include "Model/Records/Village/PipoMannequinRecords.h"
#include "Model/Records/Village/SiteRecords.h"

namespace Nimb::Model {

struct VillageSimpleRecord {
    VillageGuid Guid;
    Base::CellAddress CellAddress;
    VillageLayoutName LayoutName;
    Mid Owner;
    // Of the signature building, as a place of the cell.
    CMeter2 SignatureLocalCenter;

    VillageSimpleRecord() = default;
    // Throws a MissingObjectException for a village without an owner, and what CellIdParser throws.
    VillageSimpleRecord(const Protocol::ProtoVillageBase& village, WorldId worldId);
    VillageSimpleRecord(VillageGuid guid, const GCell2& cell, VillageLayoutName layoutName, Mid owner,
                        const CMeter2& signatureLocalCenter)
        : Guid(guid),
          CellAddress(WorldId(), IslandId(), cell),
          LayoutName(layoutName),
          Owner(owner),
          SignatureLocalCenter(signatureLocalCenter) {}

    const GCell2& CellCoord() const { return CellAddress.Coord; }
    Model::HomeAddress HomeAddress() const { return {CellAddress.WorldId, Guid}; }
    GChunkRect AABB() const { return CellCoord().AABB(); }
    GChunk2 ChunkMin() const { return AABB().Min; }
    // Of the cell.
    GMeter2 Center() const { return AABB().Center(); }
};

Protocol::ProtoVillageBase Marshal(const VillageSimpleRecord& village,
                                   std::optional<SegmentGuid> signature = std::nullopt,
                                   const std::string& signatureBlockBytes = "");

// A village with all that stands in it. The default one is empty.
struct VillageRecord {
    VillageSimpleRecord Simple;
    Model::SegmentRecordSet SegmentRecordSet;
    Model::PipoMannequinRecordSet PipoMannequinRecordSet;
    Model::SiteCleanRecordSet SiteCleanRecordSet;
    Model::SiteGroupUnlockRecord SiteGroupUnlockRecord;
    Base::RoadTileMap RoadTileMap;
    Base::SiteTileMap SiteTileMap;

    VillageRecord() = default;
    explicit VillageRecord(VillageSimpleRecord simple) : Simple(std::move(simple)) {}
    // Throws what its parts throw for a broken message.
    VillageRecord(const Protocol::ProtoVillageDetail& village, WorldId worldId);

    VillageGuid Guid() const { return Simple.Guid; }
    const Base::CellAddress& CellAddress() const { return Simple.CellAddress; }
    const GCell2& CellCoord() const { return Simple.CellCoord(); }
    Model::HomeAddress HomeAddress() const { return Simple.HomeAddress(); }
    VillageLayoutName LayoutName() const { return Simple.LayoutName; }
    GChunk2 ChunkMin() const { return Simple.ChunkMin(); }
    GMeter2 Center() const { return Simple.Center(); }

    // The village has moved. Its buildings keep their places in the cell.
    void UpdateAddress(const Base::CellAddress& address) { Simple.CellAddress = address; }
    void ForceSetGuid(VillageGuid guid) { Simple.Guid = guid; }
};

namespace VillageRecordUtils {

inline bool IsSameCoord(const VillageRecord& village, const GCell2& cell) { return village.CellCoord() == cell; }
inline bool IsSameVillage(const VillageRecord& village, VillageGuid guid) { return village.Guid() == guid; }

}

// One of a list of other players' villages.
struct VillageInfo {
    Model::SimpleUserRecord SimpleUserRecord;
    Model::VillageSimpleRecord VillageSimpleRecord;

    VillageInfo() = default;
    VillageInfo(const Protocol::ProtoVillageInfo& info, WorldId worldId);
};

// How happy the player's village is.
class HappinessPointRecord {
public:
    HappinessPointRecord(const SegmentRecordSet& segments, const ResidenceBuildingTable& residences,
                         const SpecialBuildingTable& specials)
        : _segments(segments), _residences(residences), _specials(specials) {}

    // Counts the buildings once. Later changes only come by Add.
    HappinessPoint Get();
    void Add(HappinessPoint points) { _points = Get() + points; }

private:
    const SegmentRecordSet& _segments;
    const ResidenceBuildingTable& _residences;
    const SpecialBuildingTable& _specials;
    std::optional<HappinessPoint> _points;
};

// What special buildings do for the whole village, as far as the player has switched it on.
class VillageBuffRecord {
public:
    VillageBuffRecord() = default;
    explicit VillageBuffRecord(const ProtoList<Protocol::ProtoVillageBuff>& buffs);

    const std::vector<BuildingVillageBuffKey>& ActivatedBuffs() const { return _activated; }
    int Count() const { return static_cast<int>(_activated.size()); }
    bool IsActivated(const BuildingVillageBuffKey& key) const { return std::ranges::count(_activated, key) > 0; }
    // Whatever building has it.
    bool IsActivated(VillageBuffKey key) const;
    // The first one of the building.
    std::optional<VillageBuffKey> TryGetActivatedBuff(BuildingKey building) const;

    // Both return whether that changes anything.
    bool ActivateBuff(const BuildingVillageBuffKey& key);
    bool DeactivateBuff(const BuildingVillageBuffKey& key) { return std::erase(_activated, key) > 0; }

private:
    std::vector<BuildingVillageBuffKey> _activated;
};

struct VillageLikeCountRecord {
    int Count = 0;
    void Update(int count) { Count = count; }
};

// What the player has done since the home has its level. Some deeds are counted apart by what they concern.
class HomeMissionCollectingRecordSet {
public:
    HomeMissionCollectingRecordSet() = default;
    // Leaves out what the game does not know, which is logged. Throws an ArgumentException for what comes twice.
    explicit HomeMissionCollectingRecordSet(const Protocol::ProtoGetHomeMissionCollectingInfoRes& response);

    int Get(PlayEventType type, const std::string& subKey = "") const;
    void AddAmount(PlayEventType type, const std::string& subKey, int amount) { _counts[{type, subKey}] += amount; }
    void Clear() { _counts.clear(); }
    static bool HasSubKey(PlayEventType type);

private:
    std::map<std::pair<PlayEventType, std::string>, int> _counts;
};

}
