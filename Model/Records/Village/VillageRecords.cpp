/*
 * Converts villages between messages and records, and answers questions about happiness points,
 * active buffs and home mission progress. A village is read from its base part first, whose cell
 * the segments need. Happiness points are summed from running buildings and kept, while buffs sit
 * in a plain list that is searched on each question. Mission counts are stored by event type and
 * sub key.
 */
#include "Model/Records/Village/VillageRecords.h"

#include "Base/Types/DebugLogger.h"
#include "Base/Types/PlayEventType.h"
#include "Data/Tables/Buildings/BuildingTables.h"
#include "Model/Records/Wire/Villages.h"
#include "Protocol/Codecs.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

namespace {

constexpr DebugLogger homeMissionLogger("EarthRestoreCenterCollectingRecord");

// Turns a missing owner into an exception, so a VillageSimpleRecord read from a message has one.
Mid RequireOwner(const Protocol::ProtoVillageBase& village) {
    if (const auto owner = GetOwner(village)) return *owner;
    throw MissingObjectException("The village " + village.cellid() + " has no owner.");
}

template <class Table>
HappinessPoint CountSupply(const SegmentList& segments, const Table& buildings) {
    HappinessPoint total;
    for (const auto& segment : segments) {
        // Buildings that are not running supply nothing.
        if (segment->IsRunning()) total += buildings[segment->BuildingKey].HappinessPointSupply;
    }
    return total;
}

}

VillageSimpleRecord::VillageSimpleRecord(const Protocol::ProtoVillageBase& village, WorldId worldId)
    : Guid(GetGuid(village)),
      CellAddress(worldId, GetCellId(village)),
      LayoutName(GetLayoutName(village)),
      Owner(RequireOwner(village)),
      SignatureLocalCenter(GetCenterMeter(village)) {}

// The message takes the cell id without its world, which is why the reading constructor needs the
// world id from its caller.
Protocol::ProtoVillageBase Marshal(const VillageSimpleRecord& village, std::optional<SegmentGuid> signature,
                                   const std::string& signatureBlockBytes) {
    // Converted to float before the division, so that a centre inside a chunk keeps its fraction.
    const auto toChunks = [](CMeter meters) { return static_cast<float>(meters.GetValue()) / MetersPerChunk; };
    Protocol::ProtoVillageBase message;
    message.set_id(village.Guid.GetValue());
    message.set_cellid(CellIdParser::ToCellId(village.CellAddress.CellId()));
    message.set_ownermid(village.Owner.Text());
    message.set_layoutname(village.LayoutName.Text());
    message.set_centerchunkcoordx(toChunks(village.SignatureLocalCenter.X));
    message.set_centerchunkcoordz(toChunks(village.SignatureLocalCenter.Z));
    message.set_signatureblockbytes(signatureBlockBytes);
    // Left unset without a signature, so that a reader can tell that there is none.
    if (signature) message.set_signaturesegmentguidbytes(signature->ToByteString());
    return message;
}

VillageInfo::VillageInfo(const Protocol::ProtoVillageInfo& info, WorldId worldId)
    : SimpleUserRecord(info.userinfo()), VillageSimpleRecord(info.villageinfo(), worldId) {}

// Simple has to be initialised before SegmentRecordSet, which uses its cell. C++ follows the order
// of declaration in the class, not the order of this list.
VillageRecord::VillageRecord(const Protocol::ProtoVillageDetail& village, WorldId worldId)
    : Simple(village.base(), worldId),
      SegmentRecordSet(village.segments(), Simple.CellCoord(), GetSignatureSegmentGuid(village.base())),
      PipoMannequinRecordSet(village.attractionmannequininfolist()),
      SiteCleanRecordSet(village.sitecleanflags()),
      SiteGroupUnlockRecord(SiteGroupBitField(village.unlockedsitegroupflags())),
      RoadTileMap(Protocol::RoadTileMapCodec::DecodeRoadTileFromLZ4(village.roadbytes())),
      SiteTileMap(Protocol::RoadTileMapCodec::DecodeSiteTileFromLZ4(village.sitetilebytes())) {}

HappinessPoint HappinessPointRecord::Get() {
    // The sum is made on the first call. Later calls return the stored value for as long as
    // _points holds one, even if a building has started or stopped since.
    if (!_points) {
        _points = CountSupply(_segments.Residences(), _residences) + CountSupply(_segments.Specials(), _specials);
    }
    return *_points;
}

VillageBuffRecord::VillageBuffRecord(const ProtoList<Protocol::ProtoVillageBuff>& buffs) {
    // Goes through ActivateBuff, so a pair that comes twice is kept once and does not throw.
    for (const auto& buff : buffs) ActivateBuff({BuildingKey(buff.buildingkey()), VillageBuffKey(buff.buffkey())});
}

// True if any building has activated the buff; the overload that ActivateBuff uses compares the
// whole pair.
bool VillageBuffRecord::IsActivated(VillageBuffKey key) const {
    return std::ranges::count(_activated, key, &BuildingVillageBuffKey::VillageBuffKey) > 0;
}

// When a building has several buffs, the one activated first is returned, as the list keeps the
// order of activation.
std::optional<VillageBuffKey> VillageBuffRecord::TryGetActivatedBuff(BuildingKey building) const {
    const auto found = std::ranges::find(_activated, building, &BuildingVillageBuffKey::BuildingKey);
    return found == _activated.end() ? std::nullopt : std::optional(found->VillageBuffKey);
}

// Returns false and changes nothing when this building already has this buff.
bool VillageBuffRecord::ActivateBuff(const BuildingVillageBuffKey& key) {
    if (IsActivated(key)) return false;
    _activated.push_back(key);
    return true;
}

// A condition of unknown type is logged and skipped, so the rest still loads. Letter case is
// ignored, so two spellings of one condition with the same sub key count as a repeat and throw.
HomeMissionCollectingRecordSet::HomeMissionCollectingRecordSet(
    const Protocol::ProtoGetHomeMissionCollectingInfoRes& response) {
    for (const auto& progress : response.progresslist()) {
        const auto type = ParseEnum<PlayEventType>(progress.conditionkey(), LetterCase::Ignored);
        if (!type) {
            homeMissionLogger.CaseNotHandled(progress.conditionkey());
        } else if (!_counts.try_emplace({*type, progress.subkey()}, progress.completecount()).second) {
            throw ArgumentException("The mission " + progress.conditionkey() + " came twice.");
        }
    }
}

// A mission without recorded progress counts as 0.
int HomeMissionCollectingRecordSet::Get(PlayEventType type, const std::string& subKey) const {
    const auto found = _counts.find({type, subKey});
    return found == _counts.end() ? 0 : found->second;
}

// Tells for which types the sub key matters.
bool HomeMissionCollectingRecordSet::HasSubKey(PlayEventType type) {
    return type == PlayEventType::Home_SpendFunctionalItem || type == PlayEventType::Home_SpendCurrencyItem;
}

}
