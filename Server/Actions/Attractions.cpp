/*
 * Takes an attraction from its building site through opening to renovation and back, and tells the
 * game about attractions in any village. The segment's state decides which step is allowed: blocks
 * can be saved unless it is running, a player's own design is opened from Constructing, and
 * renovation starts from Running and ends from Renovation. Steps that change blocks check the
 * requested structure, pay while the old one is still stored, and only then store the new one.
 * Belongings collects the gains and losses for the answer.
 */
#include "Server/Players/Attractions.h"

#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Server/Actions/Actions.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Blueprints.h"
#include "Server/Players/CreatorChallenge.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/Fame.h"
#include "Server/Players/Names.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Players/Plots.h"
#include "Server/Players/Structures.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

// The player's list of blueprint builds decides it, by the segment's guid. Both payment and the
// right to open an own design depend on this.
bool IsBuiltAfterBlueprint(const Caller& caller, const std::string& segment) {
    const auto& builds = caller.Player.blueprintbuilds();
    return std::ranges::find(builds, segment, &Saves::BlueprintBuild::segmentguid) != builds.end();
}

// Only segments in the list of blueprint builds are counted. The limit is compared before
// counting: with a limit of 3, the third request finds 2 and passes, the fourth finds 3 and is
// refused.
void CountHelp(Caller& caller, const std::string& segment) {
    for (Saves::BlueprintBuild& build : *caller.Player.mutable_blueprintbuilds()) {
        if (build.segmentguid() != segment) continue;
        if (build.helprequests() >= caller.Rules.Get<Data::GeneralSettings>().MaxHelpRequestPerSegment) {
            throw Refusal("SVR_ERROR_52707_BLUEPRINT_BUILD_MODE_HELP_REQUEST_COUNT_EXCEED");
        }
        build.set_helprequests(build.helprequests() + 1);
    }
}

void SaveBlocks(Caller& caller, const ProtoTemporarySaveAttractionBuildBlockInfoReq& request,
                ProtoTemporarySaveAttractionBuildBlockInfoRes& answer) {
    ProtoSegment& segment = caller.Segment(request.segmentguidbytes());
    // Any state but Running will do, so blocks can also be saved in the middle of a renovation.
    if (segment.state() == Running || segment.usetype() != Attraction) throw Refusal();
    const StructureModel structure = Structures::Of(request.structure());
    Plots::CheckBlocks(caller.Rules, segment, structure);
    Belongings belongings(caller);
    // Blocks of a blueprint were paid for with the building site.
    if (IsBuiltAfterBlueprint(caller, request.segmentguidbytes())) {
        Structures::PaySpecialBlocks(belongings, caller.Rules, Structures::Of(segment), structure);
    } else {
        // Payment is worked out from the stored and the requested structure. It has to come before
        // Structures::Set, after which both would be the same.
        Structures::Pay(belongings, caller.Rules, Structures::Of(segment), structure);
    }
    if (request.usehelprequest()) CountHelp(caller, request.segmentguidbytes());
    Structures::Set(segment, structure);
    *answer.mutable_specialblockupdateresult() = belongings.Changes().specialblockitemupdateresults();
    *answer.mutable_blockpieceupdateres() = belongings.ChangeOf(ProtoCurrencyType::BlockPiece);
}

// Special blocks have a field of their own here, and would count twice.
void TellChanges(const Belongings& belongings, ProtoActivateOriginalAttractionBuildingRes& answer) {
    *answer.mutable_itemupdateresult() = belongings.Changes();
    // The answer's own list is still empty here, so the swap moves the blocks over and leaves an
    // empty list in the item result.
    answer.mutable_specialblockupdateresult()->Swap(
        answer.mutable_itemupdateresult()->mutable_specialblockitemupdateresults());
}

void FinishAttraction(Caller& caller, const ProtoActivateOriginalAttractionBuildingReq& request,
                      ProtoActivateOriginalAttractionBuildingRes& answer) {
    const std::string& name = request.attractionname().name();
    *answer.mutable_namevalidationresult() = Names::Check(name, caller.Rules.Words());
    // A bad name is no refusal: the answer says what is wrong with it, and nothing has been paid
    // or changed yet.
    if (!answer.namevalidationresult().isvalid()) return;
    ProtoSegment& segment = caller.Segment(request.segmentguidbytes());
    // The blocks of a blueprint were paid for with the building site, and cannot be exchanged for others.
    const bool isOwnDesign = !IsBuiltAfterBlueprint(caller, request.segmentguidbytes());
    // Unlike SaveBlocks, this takes a segment in the Constructing state only, so an attraction
    // cannot be opened twice.
    if (segment.state() != Constructing || segment.usetype() != Attraction || !isOwnDesign) throw Refusal();

    const StructureModel structure = Structures::Of(request.blueprint());
    Plots::CheckBlocks(caller.Rules, segment, structure);
    Belongings belongings(caller);
    Structures::Pay(belongings, caller.Rules, Structures::Of(segment), structure);
    Structures::Set(segment, structure);
    // Open gets the same belongings as the payment, so whatever it changes there is told together
    // with the price.
    Attractions::Open(caller, segment, belongings);
    // There is not always a blueprint to show for it, and the sale info is left unset then.
    const auto blueprint = Attractions::Register(caller, segment, name, request.blueprint());
    if (blueprint) *answer.mutable_registeredblueprintsimpleinfo() = Blueprints::SaleInfo(*blueprint);
    Deeds::Count(caller, PlayEventType::BuildEmptyAttraction);
    CreatorChallenge::TryComplete(caller, request.segmentguidbytes());
    *answer.mutable_segment() = segment;
    answer.set_attractionname(name);
    // Comes last, when payment and opening have both left their changes in the belongings.
    TellChanges(belongings, answer);
}

// In permits, or in crystals when there are not enough of them.
void PayForPermission(const GameRules& rules, Belongings& belongings) {
    // One kind of permit has to cover the whole price, as kinds are not added up. If 3 are
    // required and the player has 2 of one kind and 2 of another, no permit is taken and crystals
    // are paid.
    const auto& price = rules.Get<Data::GeneralSettings>().AttractionRenovation;
    for (const FunctionalItemKey permit :
         rules.Get<Data::FunctionalItemTable>().GetItemKeys(FunctionalDefinitionGroup::RenovationPermit)) {
        if (belongings.CountOf(FUNCTIONAL, permit.GetValue()) < price.RequiredFunctionalItemCount) continue;
        return belongings.Change(FUNCTIONAL, permit.GetValue(), -price.RequiredFunctionalItemCount);
    }
    belongings.Change(ProtoCurrencyType::Crystal, -price.CrystalPrice.GetValue());
}

// What the blocks have earned is earned anew at the end.
void StartRenovation(Caller& caller, const std::string& guid, ProtoItemUpdateResult& answer) {
    ProtoSegment& segment = caller.Segment(guid);
    // Only a running attraction can start, so the essence below is not taken a second time during
    // the same renovation.
    if (segment.state() != Running || segment.usetype() != Attraction) throw Refusal();
    // Its blocks would change places, and those that are missing could not be filled in any more.
    if (Attractions::IsIncomplete(caller, guid)) throw Refusal();
    Belongings belongings(caller);
    // Reckoned from the blocks as they stand now, while FinishRenovation gives back the essence of
    // the new ones. A design worth 40 that becomes one worth 55 loses 40 here and earns 55 at the
    // end, 15 more in all.
    const GreenEssence essence = Attractions::EssenceOf(caller.Rules, Structures::Of(segment));
    belongings.Change(ProtoCurrencyType::GreenEssence, -essence.GetValue());
    PayForPermission(caller.Rules, belongings);
    segment.set_state(Renovation);
    answer = belongings.Changes();
}

// Others build after the blueprint, which names special blocks even where something else stands for them.
void CheckBlueprint(const GameRules& rules, const StructureModel& blueprint, const StructureModel& built) {
    // An empty blueprint passes. Any other must equal the built structure once replacements in it
    // are turned back into their originals, so that nobody registers a design other than the one
    // that stands there.
    if (!blueprint.IsEmpty() && blueprint != Structures::WithOriginals(rules, built)) throw Refusal();
}

void FinishRenovation(Caller& caller, const ProtoCompleteRenovateAttractionSegmentReq& request,
                      ProtoCompleteRenovateAttractionSegmentRes& answer) {
    const std::string& name = request.newattractionname().name();
    const ProtoAttractionInfo* known = Attractions::Find(caller, request.segmentguidbytes());
    // A name that stays as it was is not checked again, so a renovation does not fail over a name
    // that the attraction already has.
    if (known && known->attractionname() == name) {
        answer.mutable_namevalidationresult()->set_isvalid(true);
    } else {
        *answer.mutable_namevalidationresult() = Names::Check(name, caller.Rules.Words());
    }
    if (!answer.namevalidationresult().isvalid()) return;
    ProtoSegment& segment = caller.Segment(request.segmentguidbytes());
    // StartRenovation sets this state, and only for attractions, which is why the use type is not
    // asked for again.
    if (segment.state() != Renovation) throw Refusal();
    const StructureModel structure = Structures::Of(request.structure());
    Plots::CheckBlocks(caller.Rules, segment, structure);
    CheckBlueprint(caller.Rules, Structures::Of(request.blueprint()), structure);
    Belongings belongings(caller);
    // The segment still holds the blocks from before the renovation, or those that SaveBlocks has
    // stored since. What was paid for there is thus part of the old structure here.
    Structures::Pay(belongings, caller.Rules, Structures::Of(segment), structure);
    Structures::Set(segment, structure);
    const GreenEssence essence = Attractions::EssenceOf(caller.Rules, structure);
    belongings.Change(ProtoCurrencyType::GreenEssence, essence.GetValue());
    segment.set_state(Running);
    const auto blueprint = Attractions::Register(caller, segment, name, request.blueprint());
    if (blueprint) *answer.mutable_registeredblueprintsimpleinfo() = Blueprints::SaleInfo(*blueprint);
    Deeds::Count(caller, PlayEventType::CompleteBlockEdit);
    Deeds::Count(caller, PlayEventType::BlockEditCountAttraction);
    Deeds::CountForever(caller, PlayEventType::BlockEditCountByBuildingKey, 1, segment.buildingkey());
    *answer.mutable_itemupdateresult() = belongings.Changes();
}

// Whose design it is. The makers of the game are no players, and known by their blueprint alone.
void TellMaker(const Caller& caller, ProtoGetAttractionInfoRes& answer) {
    // Reads the attraction info from the answer itself, so that has to be filled in before the
    // call.
    const ProtoAttractionInfo& info = answer.attractioninfo();
    if (const auto maker = caller.Players.Find(info.originmakermid()))
        *answer.mutable_originmakeruserinfo() = Fame::UserInfo(*maker);
    // An attraction without a linked blueprint has no source to look up, and the field stays
    // unset.
    if (info.linkedblueprintguidbytes().empty()) return;
    if (const auto blueprint = caller.Players.FindBlueprint(info.linkedblueprintguidbytes()))
        answer.set_blueprintsource(blueprint->info().simpleblueprintinfo().blueprintsource());
}

// Also of somebody else's village.
template <class Use>
void FindInAnyVillage(Caller& caller, const std::string& segment, Use use) {
    // The caller's own village is tried first, which spares the search through all players. The
    // search ends at the first match, and use is not called at all when there is none.
    if (const ProtoAttractionInfo* own = Attractions::Find(caller, segment)) return use(*own);
    for (const std::string& mid : caller.Players.AllMids()) {
        // Held in a local for as long as use reads the attraction found in it. The reference is
        // good for that call only, so use has to copy what it wants to keep.
        const auto player = caller.Players.Find(mid);
        const auto found = std::ranges::find(player->attractions(), segment, &ProtoAttractionInfo::segmentguidbytes);
        if (found != player->attractions().end()) return use(*found);
    }
}

void AddAttractions(CallTable& calls) {
    calls.On(Rpcs::TemporarySaveAttractionBuildBlockInfo, SaveBlocks);
    calls.On(Rpcs::ActivateOriginalAttractionBuilding, FinishAttraction);
    calls.On(Rpcs::CompleteRenovateAttractionSegment, FinishRenovation);
    calls.On(Rpcs::StartRenovateAttractionSegment, [](Caller& caller, const auto& request, auto& answer) {
        StartRenovation(caller, request.segmentguidbytes(), *answer.mutable_itemupdateresult());
    });
    calls.On(Rpcs::GetAttractionInfo, [](Caller& caller, const auto& request, auto& answer) {
        ProtoAttractionInfo& info = *answer.mutable_attractioninfo();
        FindInAnyVillage(caller, request.segmentguidbytes(), [&](const ProtoAttractionInfo& found) { info = found; });
        // Set after the copy, and also when nothing was found, so the answer names the segment
        // that was asked for in either case.
        info.set_segmentguidbytes(request.segmentguidbytes());
        TellMaker(caller, answer);
    });
    calls.On(Rpcs::GetSegmentAttractionNames, [](Caller& caller, const auto& request, auto& answer) {
        for (const std::string& guid : Bounded(request.segmentguidbyteslist())) {
            FindInAnyVillage(caller, guid, [&](const ProtoAttractionInfo& found) {
                // The game has names for those without one.
                if (found.attractionname().empty()) return;
                // Segments that are unknown or have no name get no entry, so the answer can be
                // shorter than the request. Each entry carries its guid, as its position says
                // nothing.
                auto& info = *answer.add_attractionnameinfos();
                info.set_name(found.attractionname());
                info.set_segmentguidbytes(guid);
            });
        }
    });
}

const RegisterCalls registeredAttractions(&AddAttractions);

}

}
