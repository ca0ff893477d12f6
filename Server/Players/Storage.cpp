/*
 * Moves attractions between the village's segments and the player's storage, and removes them for
 * good from either place. A segment is copied out before its entry is erased, and its state
 * changes along with its place: Archive in storage, Running in the village. Whatever is not
 * allowed ends in a thrown Refusal. Deleting also gives back the mannequins and takes the price
 * through the belongings.
 */
#include "Server/Players/Storage.h"

#include <algorithm>
#include <optional>

#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Attractions.h"
#include "Server/Players/Belongings.h"

namespace Nimb::Server::Storage {

using namespace Protocol;

namespace {

// Nothing for an attraction that is not in the storage.
std::optional<ProtoSegment> TryTake(Caller& caller, const std::string& guid) {
    auto& storage = *caller.Player.mutable_storage();
    const auto found = std::ranges::find_if(
        storage, [&](const auto& entry) { return entry.segmentinfo().segmentguidbytes() == guid; });
    // No refusal here, because Delete goes on to look among the standing buildings when the
    // storage has nothing.
    if (found == storage.end()) return std::nullopt;
    ProtoSegment segment = found->segmentinfo();
    storage.erase(found);
    return segment;
}

// Only what is open can go, and not the building that stands for the village.
ProtoSegment TakeDown(Caller& caller, const std::string& guid) {
    // A copy, since the erase below removes the original from the village.
    ProtoSegment segment = caller.Segment(guid);
    const bool isSignature = caller.Village().base().signaturesegmentguidbytes() == guid;
    if (segment.usetype() != Attraction || segment.state() != Running || isSignature) throw Refusal();
    auto& all = *caller.Village().mutable_segments();
    all.erase(std::ranges::find(all, guid, &ProtoSegment::segmentguidbytes));
    return segment;
}

}

google::protobuf::RepeatedPtrField<ProtoArchivedAttractionInfo> PutIn(Caller& caller, const Guids& segments) {
    google::protobuf::RepeatedPtrField<ProtoArchivedAttractionInfo> infos;
    for (const std::string& guid : segments) {
        // Checked anew for each segment, as the storage grows with every round: with room for 10
        // and 9 stored, the first goes in and the second is refused.
        const int room = caller.Rules.Get<Data::GeneralSettings>().AttractionStorageMaxCount;
        if (caller.Player.storage_size() >= room) throw Refusal();
        ProtoArchivedAttractionInfo& info = *infos.Add();
        info.set_segmentguidbytes(guid);
        info.set_archivedtimemillisec(caller.Now.GetValue());
        if (const auto* known = Attractions::Find(caller, guid)) info.set_attractionname(known->attractionname());

        auto& entry = *caller.Player.add_storage();
        *entry.mutable_attractioninfo() = info;
        *entry.mutable_segmentinfo() = TakeDown(caller, guid);
        // Only after TakeDown, which accepts nothing but a Running segment.
        entry.mutable_segmentinfo()->set_state(Archive);
    }
    return infos;
}

void TakeOut(Caller& caller, const Guids& segments) {
    for (const std::string& guid : segments) {
        const auto stored = TryTake(caller, guid);
        if (!stored) throw Refusal();
        ProtoSegment& segment = *caller.Village().add_segments();
        segment = *stored;
        // Without this it would keep the Archive state from storage, and TakeDown would refuse to
        // store it again.
        segment.set_state(Running);
    }
}

void Delete(Caller& caller, const Guids& segments, Belongings& belongings) {
    const auto& attractions = caller.Rules.Get<Data::AttractionBuildingTable>();
    for (const std::string& guid : segments) {
        const auto stored = TryTake(caller, guid);
        // The storage comes first. TakeDown then applies its own conditions, so the village's
        // signature building cannot be deleted while it stands.
        const ProtoSegment segment = stored ? *stored : TakeDown(caller, guid);
        // Friends would go on sending blocks to it.
        Attractions::ForgetMissing(caller, guid);
        GiveBackMannequins(caller.Player, guid, belongings);
        const BlockPiece price = attractions[BuildingKey(segment.buildingkey())].AttractionDeleteBlockPiecePrice;
        // Negative, because Change adds to what the player has: a price of 50 is passed as -50.
        belongings.Change(ProtoCurrencyType::BlockPiece, -price.GetValue());
    }
}

void GiveBackMannequins(Saves::Player& player, const std::string& segment, Belongings& belongings) {
    auto& all = *player.mutable_world()->mutable_villagedetailinfo()->mutable_attractionmannequininfolist();
    const auto found = std::ranges::find(all, segment, &ProtoAttractionMannequinInfo::segmentguidbytes);
    // An attraction without mannequins has nothing to give back, so callers need not ask
    // beforehand.
    if (found == all.end()) return;
    for (const ProtoMannequinPlaceInfo& place : found->mannequininfos()) {
        belongings.Change(MANNEQUIN_BLOCK, place.mannequinblockkey(), 1, Belongings::Source::OwnBuilding);
    }
    // Last, since the loop still reads the entry. Once it is gone, a second call for the same
    // segment gives nothing.
    all.erase(found);
}

}
