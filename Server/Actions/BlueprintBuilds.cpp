/*
 * Carries builds after blueprints from their progress lists to the finished attraction. Each build
 * in the player's save pairs a segment's guid with a blueprint, while the blocks themselves stand
 * in the segment, so progress is worked out by comparing the two. Completing and skipping meet in
 * FinishBuild, which swaps blocks, takes payment, fills and opens the segment and drops the build;
 * a skip first uses up a free help or charges crystals. The last function lists the blueprint
 * items the player holds.
 */
#include <algorithm>
#include <set>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Features/BuildMode/Steps/Substeps.h"
#include "Server/Actions/Actions.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Attractions.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Blueprints.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Players/Structures.h"

// Players build after blueprints that they have bought, step by step.
namespace Nimb::Server {

using namespace Protocol;

namespace {

// The step count is worked out from the segment's present blocks at each call, so no stored number
// has to follow the player's edits. The built blocks go through WithOriginals first, and
// CountFinishedSteps compares the result with the blueprint's steps.
int CountDone(Caller& caller, const Saves::BlueprintBuild& build) {
    const StructureModel built = Structures::Of(caller.Segment(build.segmentguid()));
    return Nimb::Game::CountFinishedSteps(Structures::StepsOf(build.blueprint()),
                                          Structures::WithOriginals(caller.Rules, built));
}

// The reference points into the player's save and ends with the entry, which FinishBuild erases. A
// segment without a build is refused, so callers need no check of their own.
Saves::BlueprintBuild& BuildOf(Caller& caller, const std::string& segment) {
    auto& builds = *caller.Player.mutable_blueprintbuilds();
    const auto found = std::ranges::find(builds, segment, &Saves::BlueprintBuild::segmentguid);
    if (found == builds.end()) throw Refusal();
    return *found;
}

void ListBuilds(Caller& caller, ProtoGetBlueprintBuildModeInfoListRes& answer) {
    for (const Saves::BlueprintBuild& build : caller.Player.blueprintbuilds()) {
        auto& info = *answer.add_blueprintbuildmodeinfolist();
        info.set_currentstep(CountDone(caller, build));
        info.set_totalstep(build.blueprint().steps_size());
        info.set_segmentguidbytes(build.segmentguid());
        info.set_helprequestcount(build.helprequests());
    }
}

void ShowBuild(Caller& caller, const std::string& segment, ProtoGetBlueprintBuildModeDetailInfoRes& answer) {
    const Saves::BlueprintBuild& build = BuildOf(caller, segment);
    answer.set_useblueprint(true);
    answer.set_currentstep(CountDone(caller, build));
    answer.set_totalstep(build.blueprint().steps_size());
    *answer.mutable_blueprint() = build.blueprint();
}

// Where the player has no special block, its replacement stands.
StructureModel Replace(const Caller& caller, const StructureModel& structure, const auto& missing) {
    // The message's blocks are first turned into nodes, so that they can be compared with the
    // structure's by key and placement.
    std::vector<BlockNode> replaced;
    for (const Block& block : missing) {
        // The message's z goes in ahead of its y. The placement has to equal the structure's own
        // for the search below to find the block.
        const BlockCoord3 place(block.pos().x(), block.pos().z(), block.pos().y());
        replaced.emplace_back(BlockKey(block.key()),
                              BlockPlacement(place, static_cast<PackedFixedRotation>(block.rot())));
    }
    std::vector<BlockNode> blocks(structure.begin(), structure.end());
    const auto& details = caller.Rules.Get<Data::BlockDetailTable>();
    for (BlockNode& block : blocks) {
        // Key and placement must both agree, rotation included. An entry that matches no block
        // changes nothing.
        const auto found = std::ranges::find_if(replaced, [&](const BlockNode& other) {
            return other.BlockKey == block.BlockKey && other.Placement == block.Placement;
        });
        if (found == replaced.end()) continue;
        const BlockKey other = details[block.BlockKey].AltBlockKey;
        // Zero means that the table knows no replacement. The block then stays as it is and goes
        // into the payment for special blocks like the others.
        if (other != BlockKey::Zero) block.BlockKey = other;
        // Each entry serves for one block. If two equal blocks had the same placement and the list
        // named one, the first would change and the second would stay.
        replaced.erase(found);
    }
    return StructureModel(std::move(blocks));
}

// Serves the requests of both completing and skipping, which share the names of the fields read
// here. The answer must have a segment and an item result.
template <class Request, class Answer>
void FinishBuild(Caller& caller, const Request& request, Answer& answer) {
    // Taken by value, so the build stays whole after its entry in the save is erased further down.
    const Saves::BlueprintBuild build = BuildOf(caller, request.segmentguidbytes());
    ProtoSegment& segment = caller.Segment(request.segmentguidbytes());
    const StructureModel structure =
        Replace(caller, Structures::Of(build.blueprint()), request.specialblocksforalter());
    Belongings belongings(caller);
    // The other blocks were paid for with the building site.
    Structures::PaySpecialBlocks(belongings, caller.Rules, Structures::Of(segment), structure);
    // The payment above compares the blocks that stood here with the new ones, so the segment may
    // be overwritten no earlier than this.
    Structures::Set(segment, structure);
    Attractions::RememberMissing(caller.Player, caller.Rules, segment);
    Attractions::Open(caller, segment, belongings);
    auto& builds = *caller.Player.mutable_blueprintbuilds();
    // Erased after the segment is filled and opened. Other builds of the player stay, since the
    // search goes by this segment's guid.
    builds.erase(std::ranges::find(builds, build.segmentguid(), &Saves::BlueprintBuild::segmentguid));
    Deeds::CountForever(caller, PlayEventType::BlueprintApplyCount);
    *answer.mutable_segment() = segment;
    *answer.mutable_itemupdateresult() = belongings.Changes();
}

// Help is free a few times in a day.
void SkipBuild(Caller& caller, const ProtoSkipBlueprintBuildModeReq& request, ProtoSkipBlueprintBuildModeRes& answer) {
    // This reference must not be used after FinishBuild, which erases the entry behind it.
    const Saves::BlueprintBuild& build = BuildOf(caller, request.segmentguidbytes());
    ProtoEnterWorld2Res& world = *caller.Player.mutable_world();
    const auto& settings = caller.Rules.Get<Data::GeneralSettings>();
    if (request.usehelpskip()) {
        // The count is cleared at the first help of a new day, not at midnight. The comparison
        // needs the old time, so it comes before the new one is written.
        if (Deeds::IsOfAnotherDay(caller.Player.lasthelpskip(), caller.Now))
            world.clear_blueprintbuildmodehelpskipcount();
        caller.Player.set_lasthelpskip(caller.Now.GetValue());
        // With a limit of 3, the counts 0, 1 and 2 pass and become 1, 2 and 3. A fourth help on
        // the same day is refused.
        if (world.blueprintbuildmodehelpskipcount() >= settings.MaxHelpSkipCountPerDay) throw Refusal();
        world.set_blueprintbuildmodehelpskipcount(world.blueprintbuildmodehelpskipcount() + 1);
        // Leaves before the price is worked out, so a helped skip costs no crystals. Special
        // blocks are still paid for in FinishBuild.
        return FinishBuild(caller, request, answer);
    }
    // The price depends on the blocks already in place. It has to be worked out before FinishBuild
    // puts the whole structure into the segment.
    const Crystal price = Structures::PriceOfRest(caller.Rules, Structures::StepsOf(build.blueprint()),
                                                  Structures::Of(caller.Segment(request.segmentguidbytes())),
                                                  settings.BlueprintBuildMode);
    // FinishBuild keeps belongings of its own, so this change of crystals is not among the ones it
    // reports.
    Belongings belongings(caller);
    belongings.Change(ProtoCurrencyType::Crystal, -price.GetValue());
    FinishBuild(caller, request, answer);
    // Added after FinishBuild, because that assigns the whole item result and would wipe out an
    // earlier entry.
    auto& pair = *answer.mutable_itemupdateresult()->add_currencyupdateresult();
    pair.set_currencytype(ProtoCurrencyType::Crystal);
    *pair.mutable_updateresult() = belongings.ChangeOf(ProtoCurrencyType::Crystal);
}

void ListItems(Caller& caller, ProtoGetTotalBlueprintItemListRes& answer) {
    std::set<std::string> known;
    *answer.mutable_blueprintitems() = caller.Player.blueprintitems();
    for (const ProtoBlueprintItem& item : caller.Player.blueprintitems()) {
        const auto blueprint = caller.Players.FindBlueprint(item.blueprintinfoguidbytes());
        // Items may share a blueprint, but its sorting facts are sent once. Three items of two
        // known blueprints give three items and two sorting entries. Items whose blueprint is not
        // found stay in the item list without an entry here.
        if (!blueprint || !known.insert(item.blueprintinfoguidbytes()).second) continue;
        const ProtoSimpleBlueprintInfo& info = blueprint->info().simpleblueprintinfo();
        ProtoBlueprintSortingInfo& sorting = *answer.add_blueprintsortinginfolist();
        sorting.set_blueprintguidbytes(info.blueprintguidbytes());
        sorting.set_blueprintname(info.blueprintname());
        sorting.set_buildingkey(info.buildingkey());
        sorting.set_likecount(info.likecount());
        sorting.set_blueprintsource(info.blueprintsource());
    }
}

void AddBlueprintBuilds(CallTable& calls) {
    calls.On(Rpcs::GetTotalBlueprintItemList,
             [](Caller& caller, const auto&, auto& answer) { ListItems(caller, answer); });
    // Uses the same call that takes an item for a new building site, and drops the item it
    // returns.
    calls.On(Rpcs::DeleteBlueprintItem, [](Caller& caller, const auto& request, auto&) {
        Attractions::TakeBlueprint(caller, request.blueprintitemguidbytes());
    });
    calls.On(Rpcs::GetBlueprintBuildModeInfoList,
             [](Caller& caller, const auto&, auto& answer) { ListBuilds(caller, answer); });
    calls.On(Rpcs::GetBlueprintBuildModeDetailInfo, [](Caller& caller, const auto& request, auto& answer) {
        ShowBuild(caller, request.segmentguidbytes(), answer);
    });
    // FinishBuild is a template, so a lambda lets the compiler choose its types. SkipBuild has
    // fixed types and can be passed as it is.
    calls.On(Rpcs::CompleteBlueprintBuildMode,
             [](Caller& caller, const auto& request, auto& answer) { FinishBuild(caller, request, answer); });
    calls.On(Rpcs::SkipBlueprintBuildMode, SkipBuild);
}

// The object exists for its constructor, which receives the function above during static
// initialization. Its name is not used again.
const RegisterCalls registeredBlueprintBuilds(&AddBlueprintBuilds);

}

}
