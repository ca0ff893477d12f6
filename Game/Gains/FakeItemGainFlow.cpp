/*
 * Plays a gain for progress in an event mission of talking to an NPC, though no real item is
 * gained. It picks one active mission, sets the displayed count, then lets the gain flow run with
 * a fake item of amount 1.
 */
#include "Game/Gains/FakeItemGainFlow.h"

#include "Base/Types/EnumHelper.h"
#include "Data/Tables/Events/EventMissionTables.h"
#include "Framework/System/UILayerManager.h"
#include "Game/Gains/GainFlow.h"
#include "Model/Committers/IActiveEventMissions.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Records/Events/EventRecordSet.h"

namespace Nimb::Game {

namespace {

constexpr PlayEventType talk = PlayEventType::Event_InteractionNPC_ClientCheckOnly;
constexpr float startDelay = 0.3f;

}

// Finds the mission that needs the most, or gives a null record if none is active.
FakeItemGainFlow::Progress FakeItemGainFlow::FindProgress() const {
    Progress most;
    const AccumulatedPropertySubKey anybody(NPCDataKey::PipoControlModeUserNPC.GetValue());
    for (const auto& [event, group, mission] : _missions.Active.Find(talk, anybody)) {
        const int needed = _missions.Table[mission].Condition()->NeedValueAsInt();
        // On equal needs the first one stays: of 3, 10 and 10, the second is taken.
        if (most.Record && needed <= most.Needed) continue;
        most = {&_missions.Records.MissionGroupRecords().At(event).GroupRecords.At(group).MemberRecords.At(mission),
                needed};
    }
    return most;
}

Task<> FakeItemGainFlow::RunAsync() {
    const auto [mission, needed] = FindProgress();
    if (!mission) co_return;
    const RewardPair gain(FakeItemInfo{FakeItemType::EventMissionProgress, EnumHelper::ToStringCached(talk)}, 1);
    // With the reward received or the displayed count already at the goal, the full count is set
    // at once and the gain plays without the currency list.
    if (mission->HasReceivedRewardItems || _display.PlayConditionCurrent.Get() >= needed) {
        _display.SetPlayConditionProgress(mission->CompleteCount);
        co_return co_await _gains.RunAsync(gain, {}, {.StartDelay = startDelay});
    }
    // The gain itself adds the last one.
    _display.SetPlayConditionProgress(mission->CompleteCount - 1);
    co_await _gains.RunWithTopCurrencyListAsync(_currencyLists, UICurrencyType::PlayConditionCount,
                                                _layers[Framework::UILayerType::TopCurrencyList], RewardGroup(gain), {},
                                                Alignment::MiddleCenter, startDelay);
}

}
