#include "Server/Players/Storage.h"

#include <algorithm>

#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Attractions.h"
#include "Server/Players/Belongings.h"

namespace Nimb::Server::Storage {

using namespace Protocol;

namespace {

ProtoSegment Take(Caller& caller, const std::string& guid) {
    auto& storage = *caller.Player.mutable_storage();
    const auto found = std::ranges::find_if(
        storage, [&](const auto& entry) { return entry.segmentinfo().segmentguidbytes() == guid; });
    if (found == storage.end()) throw Refusal();
    ProtoSegment segment = found->segmentinfo();
    storage.erase(found);
    return segment;
}

}

google::protobuf::RepeatedPtrField<ProtoArchivedAttractionInfo> PutIn(Caller& caller, const Guids& segments) {
    google::protobuf::RepeatedPtrField<ProtoArchivedAttractionInfo> infos;
    for (const std::string& guid : segments) {
        const ProtoSegment segment = caller.Segment(guid);
        const int room = caller.Rules.Get<Data::GeneralSettings>().AttractionStorageMaxCount;
        if (segment.usetype() != Attraction || caller.Player.storage_size() >= room) throw Refusal();
        ProtoArchivedAttractionInfo& info = *infos.Add();
        info.set_segmentguidbytes(guid);
        info.set_archivedtimemillisec(caller.Now.GetValue());
        if (const auto* known = Attractions::Find(caller, guid)) info.set_attractionname(known->attractionname());

        auto& entry = *caller.Player.add_storage();
        *entry.mutable_attractioninfo() = info;
        *entry.mutable_segmentinfo() = segment;
        entry.mutable_segmentinfo()->set_state(Archive);
        auto& all = *caller.Village().mutable_segments();
        all.erase(std::ranges::find(all, guid, &ProtoSegment::segmentguidbytes));
    }
    return infos;
}

void TakeOut(Caller& caller, const Guids& segments) {
    for (const std::string& guid : segments) {
        ProtoSegment& segment = *caller.Village().add_segments();
        segment = Take(caller, guid);
        segment.set_state(Running);
    }
}

void Delete(Caller& caller, const Guids& segments, Belongings& belongings) {
    const auto& attractions = caller.Rules.Get<Data::AttractionBuildingTable>();
    for (const std::string& guid : segments) {
        const ProtoSegment segment = Take(caller, guid);
        const BlockPiece price = attractions[BuildingKey(segment.buildingkey())].AttractionDeleteBlockPiecePrice;
        belongings.Change(ProtoCurrencyType::BlockPiece, -price.GetValue());
    }
}

}
