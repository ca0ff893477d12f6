#include <algorithm>

#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Names.h"
#include "Server/Players/Structures.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

ProtoAttractionInfo* FindAttraction(Caller& caller, const std::string& guid) {
    auto& attractions = *caller.Player.mutable_attractions();
    const auto found = std::ranges::find(attractions, guid, &ProtoAttractionInfo::segmentguidbytes);
    return found == attractions.end() ? nullptr : &*found;
}

void SaveBlocks(Caller& caller, const ProtoTemporarySaveAttractionBuildBlockInfoReq& request,
                ProtoTemporarySaveAttractionBuildBlockInfoRes& answer) {
    ProtoSegment& segment = caller.Segment(request.segmentguidbytes());
    const StructureModel structure = Structures::Of(request.structure());
    Belongings belongings(caller.Player, caller.Rules);
    Structures::Pay(belongings, caller.Rules, Structures::Of(segment), structure);
    Structures::Set(segment, structure);
    *answer.mutable_specialblockupdateresult() = belongings.Changes().specialblockitemupdateresults();
    *answer.mutable_blockpieceupdateres() = belongings.ChangeOf(ProtoCurrencyType::BlockPiece);
}

void Finish(Caller& caller, const ProtoActivateOriginalAttractionBuildingReq& request,
            ProtoActivateOriginalAttractionBuildingRes& answer) {
    *answer.mutable_namevalidationresult() = Names::Check(request.attractionname().name());
    if (!answer.namevalidationresult().isvalid()) return;
    ProtoSegment& segment = caller.Segment(request.segmentguidbytes());
    if (segment.state() != Constructing || segment.usetype() != Attraction) throw Refusal();

    const StructureModel structure = Structures::Of(request.blueprint());
    Belongings belongings(caller.Player, caller.Rules);
    Structures::Pay(belongings, caller.Rules, Structures::Of(segment), structure);
    Structures::Set(segment, structure);
    segment.set_state(Running);
    segment.set_level(1);
    segment.set_buildcompletetimemillisec(caller.Now.GetValue());

    ProtoAttractionInfo& attraction = *caller.Player.add_attractions();
    attraction.set_segmentguidbytes(segment.segmentguidbytes());
    attraction.set_attractionname(request.attractionname().name());
    attraction.set_originmakermid(caller.Player.world().simpleuserinfo().mid());
    *answer.mutable_segment() = segment;
    answer.set_attractionname(attraction.attractionname());
    // Special blocks have a field of their own here, and would count twice.
    *answer.mutable_itemupdateresult() = belongings.Changes();
    answer.mutable_specialblockupdateresult()->Swap(
        answer.mutable_itemupdateresult()->mutable_specialblockitemupdateresults());
}

}

void AddAttractions(CallTable& calls) {
    calls.On(Rpcs::TemporarySaveAttractionBuildBlockInfo, SaveBlocks);
    calls.On(Rpcs::ActivateOriginalAttractionBuilding, Finish);
    calls.On(Rpcs::GetAttractionInfo, [](Caller& caller, const auto& request, auto& answer) {
        ProtoAttractionInfo& info = *answer.mutable_attractioninfo();
        if (const auto* found = FindAttraction(caller, request.segmentguidbytes())) info = *found;
        info.set_segmentguidbytes(request.segmentguidbytes());
    });
    calls.On(Rpcs::GetSegmentAttractionNames, [](Caller& caller, const auto& request, auto& answer) {
        for (const std::string& guid : request.segmentguidbyteslist()) {
            const auto* found = FindAttraction(caller, guid);
            if (!found) continue;
            auto& info = *answer.add_attractionnameinfos();
            info.set_name(found->attractionname());
            info.set_segmentguidbytes(guid);
        }
    });
}

}
