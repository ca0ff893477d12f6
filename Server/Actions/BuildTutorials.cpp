/*
 * Leads players through their first building of each kind and opens later ones without the lesson.
 * The record of a tutorial belongs to the building key and lies in the player's save, while the
 * blocks belong to a single segment. Clearing the last step or skipping the rest both end in
 * Finish, which marks the record complete, opens the building and gives rewards and blocks. From
 * then on ActivateBuilding opens sites of that key, which it refuses before.
 */
#include <algorithm>

#include "Data/Tables/Buildings/BuildTutorialTable.h"
#include "Data/Tables/Buildings/BuildingInfo.h"
#include "Data/Tables/Buildings/BuildingLevelTables.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Features/BuildMode/Steps/Substeps.h"
#include "Protocol/Codecs.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Plots.h"
#include "Server/Players/Structures.h"
#include "Server/Players/VillageBuffs.h"

// Residences, shops and special buildings are put up in the steps of a tutorial.
namespace Nimb::Server {

using namespace Protocol;

namespace {

// Adds an empty record for a key it has not met, so even asking for the details of a tutorial
// leaves one behind.
ProtoBlockEditTutorialInfo& TutorialOf(Caller& caller, const std::string& buildingKey) {
    auto& tutorials = *caller.Player.mutable_buildtutorials();
    const auto found = std::ranges::find(tutorials, buildingKey, &ProtoBlockEditTutorialInfo::buildingkey);
    if (found != tutorials.end()) return *found;
    ProtoBlockEditTutorialInfo& added = *tutorials.Add();
    added.set_buildingkey(buildingKey);
    return added;
}

// Attractions are built without a tutorial. The home is under construction once more at each new level.
bool IsSite(const ProtoSegment& segment) {
    // Open sets the state to Running and the level to 1, so an opened building fails this test and
    // cannot be finished, skipped or activated again. The level tells a first construction from
    // the later ones of the home.
    return segment.state() == Constructing && segment.level() == 0 && segment.usetype() != Attraction;
}

// Takes the first matching site of the village, since these requests name a kind of building and
// not a segment. Callers must be ready for null.
ProtoSegment* FindUnfinished(Caller& caller, const std::string& buildingKey) {
    for (ProtoSegment& segment : *caller.Village().mutable_segments()) {
        if (segment.buildingkey() == buildingKey && IsSite(segment)) return &segment;
    }
    return nullptr;
}

// Each use has a table of its own, but the template is read through what their rows share.
// Attractions have none here and end in the refusal.
const Data::BuildingLevelInfo& FirstLevel(const GameRules& rules, ProtoSegmentUseType use, const std::string& key) {
    const BuildingLevelKey level{BuildingKey(key), Level::One};
    switch (use) {
        case Residence: return rules.Get<Data::ResidenceLevelTable>()[level];
        case Shop: return rules.Get<Data::ShopLevelTable>()[level];
        case Special: return rules.Get<Data::SpecialBuildingLevelTable>()[level];
        default: throw Refusal();
    }
}

// This name is the key to the steps, to the lesson with its reward and to the finished structure.
const std::string& TemplateOf(const GameRules& rules, const ProtoSegment& segment) {
    return FirstLevel(rules, segment.usetype(), segment.buildingkey()).TutorialTemplate;
}

BuildingBlueprint StepsOf(const GameRules& rules, const ProtoSegment& segment) {
    const std::string& name = TemplateOf(rules, segment);
    // A local value, so the changes that the lesson makes below stay out of the shared rules.
    BuildingBlueprint steps = rules.Blueprint(name);
    // A template may have no lesson. Its steps then stay as the rules give them.
    if (const auto* lesson = rules.Get<Data::BuildTutorialTable>().TryGetValue(name)) lesson->TryDirect(steps);
    return steps;
}

// The blocks that players have put up. Nothing for a home that only shows what it will be.
StructureModel BuiltSoFar(const GameRules& rules, const ProtoSegment& segment) {
    const StructureModel built = Structures::Of(segment);
    const BuildingBlueprint steps = StepsOf(rules, segment);
    // With 12 steps, 11 finished ones return the blocks as they stand, and all 12 return an empty
    // structure. Skip then asks the price of every step, as for an empty site.
    return Nimb::Game::CountFinishedSteps(steps, built) == steps.Count() ? StructureModel() : built;
}

// The guard for requests that name a segment: it must be a site, not a running building or an
// attraction.
ProtoSegment& SiteOf(Caller& caller, const std::string& guid) {
    ProtoSegment& segment = caller.Segment(guid);
    if (!IsSite(segment)) throw Refusal();
    return segment;
}

// The building opens as the tables draw it, and pays its builder.
template <class Answer>
void Open(Caller& caller, ProtoSegment& segment, Belongings& belongings, Answer& answer) {
    segment.set_state(Running);
    // Together with the state this ends the segment's time as a site.
    segment.set_level(1);
    segment.set_buildcompletetimemillisec(caller.Now.GetValue());
    // The blocks put up during the tutorial are dropped here. Whoever needs them, such as Skip for
    // its price, has to read them before.
    segment.clear_blockbytes();
    segment.clear_blockmodified();
    ProtoSimpleUser& builder = *caller.Player.mutable_world()->mutable_simpleuserinfo();
    // Raises the level but does not lower it: 0 becomes 1, and 3 stays 3.
    if (segment.buildingkey() == "Home") builder.set_homelevel(std::max(builder.homelevel(), 1));
    // Paid for each building that opens, unlike the lesson's reward, which Finish gives.
    belongings.Receive(caller.Rules.Building(segment.buildingkey()).RewardItems);
    *answer.mutable_segment() = segment;
}

// Both callers open the building first, so the buffs are renewed with it already running.
template <class Answer>
void TellBuff(Caller& caller, Answer& answer) {
    for (const ProtoVillageBuff& buff : VillageBuffs::Renew(caller.Player, caller.Rules)) {
        *answer.mutable_villagebuffresult() = buff;
    }
}

// Whoever has learned to build it gets its blocks and a reward, once for each kind of building.
template <class Answer>
void Finish(Caller& caller, ProtoSegment& segment, ProtoBlockEditTutorialInfo& tutorial, Answer& answer) {
    // This mark makes OpenTutorialOf refuse the tutorial from now on and lets ActivateBuilding
    // accept the key.
    tutorial.set_complete(true);
    Belongings belongings(caller);
    // Shares its belongings with the rest of this function, so one result reports the building's
    // reward, the lesson's reward and the unlocked blocks.
    Open(caller, segment, belongings, answer);
    // Depends on use and key alone, so it still works after Open has cleared the blocks.
    const std::string& name = TemplateOf(caller.Rules, segment);
    const Data::BuildTutorialInfo* lesson = caller.Rules.Get<Data::BuildTutorialTable>().TryGetValue(name);
    if (lesson) belongings.Receive(lesson->RewardItems);
    for (const BlockKeyAndAmount& block : caller.Rules.Structure(name).GetBlockKeyAndAmounts()) {
        // The amounts do not matter here; a kind of block is unlocked once, and those already
        // known are passed over.
        if (!belongings.IsUnlocked(block.Key)) belongings.Unlock(block.Key);
    }
    *answer.mutable_itemupdateresult() = belongings.Changes();
    // They have a field of their own here, and would be shown twice.
    answer.mutable_unlockedblockkeylist()->Swap(answer.mutable_itemupdateresult()->mutable_unlockedblockkeylist());
    TellBuff(caller, answer);
}

// Those that are over go on nowhere.
ProtoBlockEditTutorialInfo& OpenTutorialOf(Caller& caller, const ProtoSegment& segment) {
    ProtoBlockEditTutorialInfo& tutorial = TutorialOf(caller, segment.buildingkey());
    if (tutorial.complete()) throw Refusal();
    return tutorial;
}

void ClearStep(Caller& caller, const ProtoStepClearBlockEditTutorialReq& request,
               ProtoStepClearBlockEditTutorialRes& answer) {
    ProtoSegment& segment = SiteOf(caller, request.segmentguidbytes());
    ProtoBlockEditTutorialInfo& tutorial = OpenTutorialOf(caller, segment);
    if (request.step() < 0) throw Refusal();
    tutorial.set_step(request.step());
    // The step is the number of steps done. With 12 steps, 11 goes on and 12 finishes. The record
    // is copied into the answer afterwards, so it shows the completion as well.
    if (tutorial.step() >= StepsOf(caller.Rules, segment).Count()) Finish(caller, segment, tutorial, answer);
    *answer.mutable_blockedittutorialinfo() = tutorial;
}

void Skip(Caller& caller, const ProtoSkipBlockEditTutorialReq& request, ProtoSkipBlockEditTutorialRes& answer) {
    ProtoSegment& segment = SiteOf(caller, request.segmentguidbytes());
    ProtoBlockEditTutorialInfo& tutorial = OpenTutorialOf(caller, segment);
    const BuildingBlueprint steps = StepsOf(caller.Rules, segment);
    // Has to be worked out while the blocks still stand, because Finish clears them.
    const Crystal price = Structures::PriceOfRest(caller.Rules, steps, BuiltSoFar(caller.Rules, segment),
                                                  caller.Rules.Get<Data::GeneralSettings>().TutorialMode);
    // Kept apart from the belongings in Finish, since the crystals have a field of their own in
    // this answer.
    Belongings purse(caller);
    purse.Change(ProtoCurrencyType::Crystal, -price.GetValue());
    *answer.mutable_crystalupdateres() = purse.ChangeOf(ProtoCurrencyType::Crystal);
    // Brings the record to the same end as clearing the last step would.
    tutorial.set_step(steps.Count());
    Finish(caller, segment, tutorial, answer);
    *answer.mutable_blockedittutorialinfo() = tutorial;
}

void AddBuildTutorials(CallTable& calls) {
    calls.On(Rpcs::StepClearBlockEditTutorial, ClearStep);
    calls.On(Rpcs::SkipBlockEditTutorial, Skip);
    calls.On(Rpcs::GetBlockEditTutorialDetail, [](Caller& caller, const auto& request, auto& answer) {
        const ProtoSegment* segment = FindUnfinished(caller, request.buildingkey());
        *answer.mutable_blockedittutorialinfo() = TutorialOf(caller, request.buildingkey());
        // Without a site the answer still carries the record, but no blocks.
        if (segment) answer.set_blockbytes(StructureCodec::EncodeToLZ4(BuiltSoFar(caller.Rules, *segment)));
    });
    calls.On(Rpcs::TemporarySaveBlockEditTutorial, [](Caller& caller, const auto& request, auto&) {
        ProtoSegment* segment = FindUnfinished(caller, request.buildingkey());
        // With no open site there is nowhere to keep the blocks, and the request ends quietly,
        // without a refusal.
        if (!segment) return;
        const StructureModel structure = Structures::Of(request.structure());
        // Comes before Set, so blocks that are refused here do not replace the ones saved earlier.
        Plots::CheckBlocks(caller.Rules, *segment, structure);
        Structures::Set(*segment, structure);
    });
    // Whoever has learned a building once gets the next ones of its kind at once.
    calls.On(Rpcs::ActivateBuilding, [](Caller& caller, const auto& request, auto& answer) {
        ProtoSegment& segment = SiteOf(caller, request.segmentguidbytes());
        if (!TutorialOf(caller, segment.buildingkey()).complete()) throw Refusal();
        Belongings belongings(caller);
        // Gives the building's own reward, but not the lesson's reward or its blocks, which came
        // with the first one.
        Open(caller, segment, belongings, answer);
        *answer.mutable_itemupdateresult() = belongings.Changes();
        TellBuff(caller, answer);
    });
}

const RegisterCalls registeredBuildTutorials(&AddBuildTutorials);

}

}
