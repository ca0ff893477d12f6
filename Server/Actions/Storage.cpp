/*
 * Lists the segments that a player has put into storage, page by page, and sets which mannequins
 * stand in an attraction and which Pipos pose on them. A listing sorts a copy of the storage and
 * cuts a page out of it behind the client's cursor. A change of mannequins is checked as a whole
 * first, then clears the Pipos concerned from other attractions, and finally replaces the
 * attraction's list and settles the mannequin blocks in Belongings.
 */
#include "Server/Players/Storage.h"

#include <algorithm>

#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Server/Actions/Actions.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Plots.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

using Stored = ProtoGetArchivedSegmentListRes::ProtoArchivedSegment;

// Newest first, unless the client asks for the first names or the largest.
std::vector<Stored> Sorted(const Caller& caller, const ProtoGetArchivedSegmentListReq& request) {
    // Reading the storage backwards puts the entries added last in front. The sorts below work on
    // this copy and leave the saved order alone.
    std::vector<Stored> stored(caller.Player.storage().rbegin(), caller.Player.storage().rend());
    // Just the presence of the fields counts here, not their values, and the name wins if both are
    // set. The stable sort keeps entries with the same name in the order newest first.
    if (request.has_attractionname()) {
        std::ranges::stable_sort(stored, {},
                                 [](const Stored& entry) { return entry.attractioninfo().attractionname(); });
    } else if (request.has_segmentsize()) {
        // The size is the area in chunks, largest first: 2 by 3 makes 6 and goes ahead of 1 by 5.
        // Equal areas stay newest first.
        std::ranges::stable_sort(stored, std::greater(), [](const Stored& entry) {
            return entry.segmentinfo().chunksize().width() * entry.segmentinfo().chunksize().length();
        });
    }
    return stored;
}

// A page begins behind the last entry that the client has.
void ListStored(Caller& caller, const ProtoGetArchivedSegmentListReq& request, ProtoGetArchivedSegmentListRes& answer) {
    const std::vector<Stored> stored = Sorted(caller, request);
    const auto last = std::ranges::find_if(stored, [&](const Stored& entry) {
        return entry.segmentinfo().segmentguidbytes() == request.cursorsegmentguidbytes();
    });
    // A cursor that matches no entry starts the list from the beginning. With five entries, the
    // cursor on the second and a limit of 2, the page holds the third and the fourth.
    for (auto entry = last == stored.end() ? stored.begin() : last + 1; entry != stored.end(); ++entry) {
        // Tested before adding, so a limit of zero or less gives an empty page.
        if (answer.archivedsegmentlist_size() >= request.limit()) return;
        *answer.add_archivedsegmentlist() = *entry;
    }
}

// Each Pipo poses at one place only.
void RemoveFromOthers(Caller& caller, const std::string& segment, const std::vector<int>& pipos,
                      ProtoUpdateAttractionMannequinInfoRes& answer) {
    for (ProtoAttractionMannequinInfo& other : *caller.Village().mutable_attractionmannequininfolist()) {
        // The segment's own list is left out because PlacePipos replaces it entirely afterwards.
        if (other.segmentguidbytes() == segment) continue;
        for (ProtoMannequinPlaceInfo& place : *other.mutable_mannequininfos()) {
            if (!place.has_perkpipokey() || std::ranges::find(pipos, place.perkpipokey()) == pipos.end()) continue;
            // The key has to be reported before it is cleared. The mannequin itself stays where it
            // is, so no block goes back to the player.
            answer.add_movedperkpipokeylist(place.perkpipokey());
            place.clear_perkpipokey();
        }
    }
}

// As others have to see them, too.
void CheckPoses(const Caller& caller, const ProtoUpdateAttractionMannequinInfoReq& request) {
    std::vector<BlockNode> mannequins;
    for (const ProtoMannequinPlaceInfo& place : request.mannequinplaceinfolist()) {
        // The height goes last here: the coordinates are passed as x, z, y.
        const BlockCoord3 position(place.pos().x(), place.pos().z(), place.pos().y());
        mannequins.emplace_back(BlockKey(place.mannequinblockkey()),
                                BlockPlacement(position, static_cast<PackedFixedRotation>(place.rot())));
        // A mannequin without a Pipo has no pose to check, but its block has already joined the
        // model and is checked with the rest.
        if (!place.has_perkpipokey()) continue;
        const auto& pipos = caller.Player.pipos().perkpipolist();
        const bool isOwned = std::ranges::count(pipos, place.perkpipokey(), &ProtoPerkPipo::perkpipokey) > 0;
        // With three poses, 0 to 2 pass and 3 is refused.
        const auto& poses = caller.Rules.Get<Data::PerkPipoPlacementTable>()[PerkKey(place.perkpipokey())].Pose;
        // Below zero, any will do.
        if (!isOwned || place.pose() >= std::ssize(poses)) throw Refusal();
    }
    // All mannequins are checked together as one model against the segment. This is the last use
    // of the list, so it can be moved.
    Plots::CheckBlocks(caller.Rules, caller.Segment(request.segmentguidbytes()), StructureModel(std::move(mannequins)));
}

void PlacePipos(Caller& caller, const ProtoUpdateAttractionMannequinInfoReq& request,
                ProtoUpdateAttractionMannequinInfoRes& answer) {
    // This comes before any change, so a request with a bad pose or a Pipo that is not owned moves
    // nobody.
    CheckPoses(caller, request);
    // Pipos that the client ejects are treated like those it places: both lose their places in
    // other segments.
    std::vector<int> pipos(request.ejectedperkpipokeylist().begin(), request.ejectedperkpipokeylist().end());
    for (const ProtoMannequinPlaceInfo& place : request.mannequinplaceinfolist()) {
        if (place.has_perkpipokey()) pipos.push_back(place.perkpipokey());
    }
    RemoveFromOthers(caller, request.segmentguidbytes(), pipos, answer);

    auto& all = *caller.Village().mutable_attractionmannequininfolist();
    const auto found =
        std::ranges::find(all, request.segmentguidbytes(), &ProtoAttractionMannequinInfo::segmentguidbytes);
    // A segment without mannequins so far gets a new, empty entry, for which the loop that gives
    // blocks back has nothing to do.
    ProtoAttractionMannequinInfo& places = found == all.end() ? *all.Add() : *found;
    places.set_segmentguidbytes(request.segmentguidbytes());
    Belongings belongings(caller);
    // The old mannequins go back before the new ones are taken, so a player with no spare blocks
    // can still rearrange them. Two of a kind before and three now make +2 and -3, one block in
    // all.
    for (const auto& place : places.mannequininfos()) belongings.Change(MANNEQUIN_BLOCK, place.mannequinblockkey(), 1);
    *places.mutable_mannequininfos() = request.mannequinplaceinfolist();
    // By now the list holds the new mannequins, so the same loop as above takes them out of the
    // player's belongings.
    for (const auto& place : places.mannequininfos()) belongings.Change(MANNEQUIN_BLOCK, place.mannequinblockkey(), -1);
    *answer.mutable_itemupdateresult() = belongings.Changes();
}

void AddStorage(CallTable& calls) {
    calls.On(Rpcs::GetArchivedSegmentList, ListStored);
    calls.On(Rpcs::GetNumberOfArchivedAttractions, [](Caller& caller, const auto&, auto& answer) {
        answer.set_numberofarchivedattractions(caller.Player.storage_size());
    });
    calls.On(Rpcs::UpdateAttractionMannequinInfo, PlacePipos);
}

const RegisterCalls registeredStorage(&AddStorage);

}

}
