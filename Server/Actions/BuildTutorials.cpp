#include <algorithm>

#include "Data/Tables/Buildings/BuildTutorialTable.h"
#include "Data/Tables/Buildings/BuildingInfo.h"
#include "Data/Tables/Buildings/BuildingLevelTables.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Structures.h"

// Residences, shops and special buildings are put up in the steps of a tutorial.
namespace Nimb::Server {

using namespace Protocol;

namespace {

ProtoBlockEditTutorialInfo& TutorialOf(Caller& caller, const std::string& buildingKey) {
    auto& tutorials = *caller.Player.mutable_buildtutorials();
    const auto found = std::ranges::find(tutorials, buildingKey, &ProtoBlockEditTutorialInfo::buildingkey);
    if (found != tutorials.end()) return *found;
    ProtoBlockEditTutorialInfo& added = *tutorials.Add();
    added.set_buildingkey(buildingKey);
    return added;
}

ProtoSegment* FindUnfinished(Caller& caller, const std::string& buildingKey) {
    for (ProtoSegment& segment : *caller.Village().mutable_segments()) {
        if (segment.buildingkey() == buildingKey && segment.state() == Constructing) return &segment;
    }
    return nullptr;
}

const Data::BuildingLevelInfo& FirstLevel(const GameRules& rules, ProtoSegmentUseType use, const std::string& key) {
    const BuildingLevelKey level{BuildingKey(key), Level::One};
    switch (use) {
        case Residence: return rules.Get<Data::ResidenceLevelTable>()[level];
        case Shop: return rules.Get<Data::ShopLevelTable>()[level];
        case Special: return rules.Get<Data::SpecialBuildingLevelTable>()[level];
        default: throw Refusal();
    }
}

int CountSteps(const GameRules& rules, const ProtoSegment& segment) {
    const std::string& name = FirstLevel(rules, segment.usetype(), segment.buildingkey()).TutorialTemplate;
    const Data::BuildTutorialInfo* tutorial = rules.Get<Data::BuildTutorialTable>().TryGetValue(name);
    return tutorial ? static_cast<int>(tutorial->Steps.size()) : 0;
}

void OpenShop(Caller& caller, const ProtoSegment& segment) {
    ProtoSegmentProductionInfo& production = *caller.Player.mutable_shops()->add_segmentproductioninfolist();
    production.set_segmentguidbytes(segment.segmentguidbytes());
    production.set_lastupdatetimemillisec(caller.Now.GetValue());
}

// The building opens as the tables draw it, and pays its builder.
template <class Answer>
void Open(Caller& caller, ProtoSegment& segment, Belongings& belongings, Answer& answer) {
    if (segment.state() != Constructing) throw Refusal();
    segment.set_state(Running);
    segment.set_level(1);
    segment.set_buildcompletetimemillisec(caller.Now.GetValue());
    segment.clear_blockbytes();
    segment.clear_blockmodified();
    if (segment.usetype() == Shop) OpenShop(caller, segment);
    ProtoSimpleUser& builder = *caller.Player.mutable_world()->mutable_simpleuserinfo();
    if (segment.buildingkey() == "Home") builder.set_homelevel(std::max(builder.homelevel(), 1));
    belongings.Receive(caller.Rules.Building(segment.buildingkey()).RewardItems);
    *answer.mutable_segment() = segment;
}

void ClearStep(Caller& caller, const ProtoStepClearBlockEditTutorialReq& request,
               ProtoStepClearBlockEditTutorialRes& answer) {
    ProtoSegment& segment = caller.Segment(request.segmentguidbytes());
    ProtoBlockEditTutorialInfo& tutorial = TutorialOf(caller, segment.buildingkey());
    tutorial.set_step(request.step());
    tutorial.set_complete(tutorial.step() >= CountSteps(caller.Rules, segment));
    Belongings belongings(caller.Player, caller.Rules);
    if (tutorial.complete()) Open(caller, segment, belongings, answer);
    *answer.mutable_blockedittutorialinfo() = tutorial;
    *answer.mutable_itemupdateresult() = belongings.Changes();
}

void Skip(Caller& caller, const ProtoSkipBlockEditTutorialReq& request, ProtoSkipBlockEditTutorialRes& answer) {
    ProtoSegment& segment = caller.Segment(request.segmentguidbytes());
    ProtoBlockEditTutorialInfo& tutorial = TutorialOf(caller, segment.buildingkey());
    const int steps = std::max(CountSteps(caller.Rules, segment) - tutorial.step(), 0);
    const auto& settings = caller.Rules.Get<Data::GeneralSettings>().TutorialMode;
    Belongings price(caller.Player, caller.Rules);
    price.Change(ProtoCurrencyType::Crystal, settings ? -steps * settings->SkipCrystalPricePerSubstep.GetValue() : 0);
    *answer.mutable_crystalupdateres() = price.ChangeOf(ProtoCurrencyType::Crystal);

    Belongings belongings(caller.Player, caller.Rules);
    Open(caller, segment, belongings, answer);
    tutorial.set_step(tutorial.step() + steps);
    tutorial.set_complete(true);
    *answer.mutable_blockedittutorialinfo() = tutorial;
    *answer.mutable_itemupdateresult() = belongings.Changes();
}

}

void AddBuildTutorials(CallTable& calls) {
    calls.On(Rpcs::StepClearBlockEditTutorial, ClearStep);
    calls.On(Rpcs::SkipBlockEditTutorial, Skip);
    calls.On(Rpcs::GetBlockEditTutorialDetail, [](Caller& caller, const auto& request, auto& answer) {
        const ProtoSegment* segment = FindUnfinished(caller, request.buildingkey());
        *answer.mutable_blockedittutorialinfo() = TutorialOf(caller, request.buildingkey());
        if (segment) answer.set_blockbytes(segment->blockbytes());
    });
    calls.On(Rpcs::TemporarySaveBlockEditTutorial, [](Caller& caller, const auto& request, auto&) {
        ProtoSegment* segment = FindUnfinished(caller, request.buildingkey());
        if (segment) Structures::Set(*segment, Structures::Of(request.structure()));
    });
    // Whoever has learned a building once gets the next ones of its kind at once.
    calls.On(Rpcs::ActivateBuilding, [](Caller& caller, const auto& request, auto& answer) {
        Belongings belongings(caller.Player, caller.Rules);
        Open(caller, caller.Segment(request.segmentguidbytes()), belongings, answer);
        *answer.mutable_itemupdateresult() = belongings.Changes();
    });
}

}
