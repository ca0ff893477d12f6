/*
 * Puts buildings into the village, rearranges them, paints the ground and collects the fountain's
 * income. New segments come from Build, either on an empty plot or after a blueprint, which also
 * leaves a build record and an attraction for the later steps. Edit handles a whole rearrangement
 * in one request and checks the places once everything has been moved. Costs and income go through
 * a Belongings object, which then supplies the changes for the answer.
 */
#include <algorithm>

#include "Base/Geometry/Cell.h"
#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Tables/Buildings/HappinessPointDataTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Core/Guid.h"
#include "Protocol/Codecs.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Attractions.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/CreatorChallenge.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/EventCounts.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Players/Plots.h"
#include "Server/Players/Storage.h"
#include "Server/Players/Structures.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

// The use decides which level table the tutorials look into. Types without a case here count as
// Special, and so would a new one.
ProtoSegmentUseType UseOf(BuildingType type) {
    switch (type) {
        case BuildingType::Residence: return Residence;
        case BuildingType::Shop: return Shop;
        case BuildingType::Attraction: return Attraction;
        default: return Special;
    }
}

// One on each chunk, and more of several kinds of ground. Whoever comes by has to draw them all.
constexpr int mostRoads = CellShape::Width.GetValue() * CellShape::Length.GetValue(), mostTiles = 8 * mostRoads;

// Refuses what clients could not read again, or not draw.
template <class Request>
void PaintGround(ProtoVillageDetail& village, const Request& request) {
    // A flag that is not set leaves the old ground as it is. This holds for roads and tiles
    // separately, so one can be changed without sending the other.
    if (request.needupdateroads()) {
        // Decoded for the check alone: what is stored are the bytes of the request, not a new
        // encoding.
        const RoadTileMap roads = RoadTileMapCodec::DecodeRoadTileFromLZ4(request.roadbytes());
        if (roads.Count() > mostRoads) throw Refusal();
        village.set_roadbytes(request.roadbytes());
    }
    if (request.needupdatesitetiles()) {
        const SiteTileMap tiles = RoadTileMapCodec::DecodeSiteTileFromLZ4(request.sitetilebytes());
        // Exactly the limit still passes. It is eight times that of the roads.
        if (tiles.Count() > mostTiles) throw Refusal();
        village.set_sitetilebytes(request.sitetilebytes());
    }
}

// Free is used for buildings of the creator challenge; the other calls leave the default or pass
// Paid.
enum class Plot { Paid, Free };

// A building site, which the player then fills with blocks.
void Build(Caller& caller, const ProtoBuildSegmentReq& request, Belongings& belongings, ProtoBuildSegmentRes& answer,
           Plot plot = Plot::Paid) {
    const ProtoSegmentBuildReqBundle& wish = request.buildreqbundle();
    const Data::BuildingInfo& building = caller.Rules.Building(wish.buildingkey());
    // Runs before the segment is added, so the village does not yet hold the new building.
    Plots::CheckNumber(caller, building.BuildingKey);
    // A building without a price costs zero. A free plot skips the charge, but the answer still
    // reports the block pieces.
    if (plot == Plot::Paid) {
        belongings.Change(ProtoCurrencyType::BlockPiece,
                          -building.BlockPiecePrice().value_or(Base::BlockPiece::Zero).GetValue());
    }

    ProtoSegment& segment = *caller.Village().add_segments();
    segment.set_buildingkey(wish.buildingkey());
    *segment.mutable_chunkmin() = wish.chunkmin();
    segment.set_rotationcw(wish.rotationcw());
    // The size comes from the tables and not from the request. X becomes the width and Z the
    // length.
    segment.mutable_chunksize()->set_width(building.Size().X.GetValue());
    segment.mutable_chunksize()->set_length(building.Size().Z.GetValue());
    segment.set_usetype(UseOf(BuildingKeyUtils::GetBuildingType(building.BuildingKey)));
    // The server gives the guid, and its raw bytes go into the field. Builds, attractions and
    // later requests find the segment by it.
    const Guid guid = Guid::New();
    segment.set_segmentguidbytes(std::string(guid.Bytes().begin(), guid.Bytes().end()));
    // The segment already stands in the village here, with its place, rotation, size and guid
    // filled in.
    Plots::CheckPlace(caller, segment);
    PaintGround(caller.Village(), request);
    *answer.mutable_segment() = segment;
    *answer.mutable_blockpieceupdateres() = belongings.ChangeOf(ProtoCurrencyType::BlockPiece);
}

// All blocks but the special ones are paid for at once.
void BuildAfterBlueprint(Caller& caller, const ProtoBuildAttractionReq& request, ProtoBuildSegmentRes& answer) {
    // Takes the item out of the player's hands and returns it, since it still tells which
    // blueprint to follow.
    const ProtoBlueprintItem item = Attractions::TakeBlueprint(caller, request.blueprintitemguidbytes());
    const auto blueprint = caller.Players.FindBlueprint(item.blueprintinfoguidbytes());
    if (!blueprint) throw Refusal();
    const ProtoSimpleBlueprintInfo& info = blueprint->info().simpleblueprintinfo();
    // Build goes by the key in the request, so it has to be the one that the blueprint was drawn
    // for.
    if (info.buildingkey() != request.buildsegmentreq().buildreqbundle().buildingkey()) throw Refusal();
    Belongings belongings(caller);
    // The empty structure stands for bare ground, so the whole blueprint is charged. Build gets
    // the same belongings, and its answer therefore reports blocks and plot together.
    Structures::PayBlockPieces(belongings, caller.Rules, {}, Structures::Of(info.blueprint()));
    Build(caller, request.buildsegmentreq(), belongings, answer);

    // Made after Build, because the segment's guid is known from its answer. The build keeps its
    // own copy of the blueprint, so it does not need the market's one to go on.
    Saves::BlueprintBuild& build = *caller.Player.add_blueprintbuilds();
    build.set_segmentguid(answer.segment().segmentguidbytes());
    *build.mutable_blueprint() = info.blueprint();
    // The attraction takes its name from the blueprint and remembers the maker and the source.
    ProtoAttractionInfo& attraction = *caller.Player.add_attractions();
    attraction.set_segmentguidbytes(answer.segment().segmentguidbytes());
    attraction.set_attractionname(info.blueprintname());
    attraction.set_originmakermid(info.ownermid());
    attraction.set_linkedblueprintguidbytes(info.blueprintguidbytes());
}

// Sets the place without checking it. Edit has to call CheckPlaces once all the moves are done.
void Move(Caller& caller, const ProtoSegmentPosBundle& place) {
    ProtoSegment& segment = caller.Segment(place.segmentguidbytes());
    segment.mutable_chunkmin()->set_x(place.chunkmin().x());
    segment.mutable_chunkmin()->set_z(place.chunkmin().z());
    segment.set_rotationcw(place.rotationcw());
}

// Covers buildings that were moved and those taken out of storage. Looking each one up by guid
// gives its new place, not the one in the request.
void CheckPlaces(const Caller& caller, const ProtoUpdateSegmentPlacementReq& request) {
    for (const ProtoSegmentPosBundle& place : request.currsegmentpositions()) {
        Plots::CheckPlace(caller, caller.Segment(place.segmentguidbytes()));
    }
    for (const std::string& guid : request.rebuildarchivedsegmentguidbytes()) {
        Plots::CheckPlace(caller, caller.Segment(guid));
    }
}

void Edit(Caller& caller, const ProtoUpdateSegmentPlacementReq& request, ProtoUpdateSegmentPlacementRes& answer) {
    Belongings belongings(caller);
    Storage::TakeOut(caller, request.rebuildarchivedsegmentguidbytes());
    // All moves come before any check. If A and B trade places, A stands on B's old ground until B
    // has moved too, and a check in between would see them overlap.
    for (const ProtoSegmentPosBundle& place : request.currsegmentpositions()) Move(caller, place);
    // Makes room in the storage.
    Storage::Delete(caller, request.removesegmentguidbytes(), belongings);
    *answer.mutable_newarchivedattractioninfolist() = Storage::PutIn(caller, request.archivedsegmentguidbytes());
    // The item result is filled when the request removes buildings, and left out otherwise.
    if (!request.removesegmentguidbytes().empty()) *answer.mutable_itemupdateresult() = belongings.Changes();
    // Buildings may have changed places with each other.
    CheckPlaces(caller, request);
    PaintGround(caller.Village(), request);
    // New roads count as a deed and for events, new tiles for events alone.
    if (request.needupdateroads()) {
        Deeds::Count(caller, PlayEventType::UpdateRoad);
        EventCounts::Add(caller, PlayEventType::Event_ChangeRoad);
    }
    if (request.needupdatesitetiles()) EventCounts::Add(caller, PlayEventType::Event_ChangeTile);
}

// The fountain pays for happy residents, once in each period.
void CollectFromResidents(Caller& caller, ProtoCollectResidenceRes& answer) {
    // A fountain still under construction does not count. Several running ones pay no more than
    // one.
    const bool hasFountain = std::ranges::any_of(caller.Village().segments(), [](const ProtoSegment& segment) {
        return segment.buildingkey() == BuildingKeys::CoinFountain.Text() && segment.state() == Running;
    });
    if (!hasFountain) throw Refusal();
    ProtoMiscInfos& misc = *caller.Player.mutable_misc();
    const Seconds period = caller.Rules.Get<Data::GeneralSettings>().BlockPieceSupplyPeriodSec;
    // The exact end of the period is already enough: with a period of one hour, a collection at
    // 10:00 allows the next at 11:00.
    if (caller.Now < UtcTime(misc.lastresidencecollecttimemillisec()) + period) throw Refusal();
    HappinessPoint happiness;
    // Adds up the supply of all buildings above level 0, so first building sites give nothing.
    for (const ProtoSegment& segment : caller.Village().segments()) {
        // The home makes happy while it grows as well.
        if (segment.level() > 0) happiness += caller.Rules.Building(segment.buildingkey()).HappinessPointSupply;
    }
    Belongings belongings(caller);
    const auto& incomes = caller.Rules.Get<Data::HappinessPointDataTable>();
    // The table turns the total of happiness into one payment, so income does not grow building by
    // building.
    belongings.Change(ProtoCurrencyType::BlockPiece, incomes.GetByHappinessPoint(happiness).BlockPiece.GetValue());
    // The next period starts now, not at the end of the last one. With one hour, collecting at
    // 10:00 and again at 12:30 pays once for the wait, and the next is due at 13:30.
    misc.set_lastresidencecollecttimemillisec(caller.Now.GetValue());
    Deeds::Count(caller, PlayEventType::CollectProfitFromCoinFountain);
    Deeds::Count(caller, PlayEventType::Home_CollectProfitFromCoinFountain);
    answer.set_lastcollecttimemillisec(caller.Now.GetValue());
    *answer.mutable_blockpieceupdateres() = belongings.ChangeOf(ProtoCurrencyType::BlockPiece);
}

void AddBuildings(CallTable& calls) {
    calls.On(Rpcs::BuildSegment, [](Caller& caller, const auto& request, auto& answer) {
        Belongings belongings(caller);
        Build(caller, request, belongings, answer);
    });
    calls.On(Rpcs::BuildAttraction, [](Caller& caller, const auto& request, auto& answer) {
        // An item in the request chooses the way after a blueprint. It returns here, so the
        // challenge flag below has no effect on it.
        if (!request.blueprintitemguidbytes().empty()) {
            return BuildAfterBlueprint(caller, request, *answer.mutable_buildsegmentres());
        }
        Belongings belongings(caller);
        const bool isForChallenge = request.buildingforcreatorchallenge();
        Build(caller, request.buildsegmentreq(), belongings, *answer.mutable_buildsegmentres(),
              isForChallenge ? Plot::Free : Plot::Paid);
        if (isForChallenge) {
            // Needs the guid that Build has just written into the answer, so it cannot start
            // earlier.
            CreatorChallenge::Start(caller, answer.buildsegmentres().segment().segmentguidbytes());
        }
    });
    calls.On(Rpcs::UpdateSegmentPlacement, Edit);
    calls.On(Rpcs::CollectResidence,
             [](Caller& caller, const auto&, auto& answer) { CollectFromResidents(caller, answer); });
    // The guid is read back from the segment that was looked up, not taken straight from the
    // request.
    calls.On(Rpcs::ChangeSignatureSegment, [](Caller& caller, const auto& request, auto&) {
        caller.Village().mutable_base()->set_signaturesegmentguidbytes(
            caller.Segment(request.segmentguidbytes()).segmentguidbytes());
    });
}

// Hands AddBuildings to the registry while the program's static objects are set up, before any
// call can be looked up in the table.
const RegisterCalls registeredBuildings(&AddBuildings);

}

}
