/*
 * Works out whether the dot for free mission rewards is lit, and shows it. The flag listens to
 * commits, to the passing of the day and to the end of the season; commits make it count anew,
 * while the other two set the value by rules of their own. The presenter copies the value to a
 * scene object, on change and whenever it is enabled.
 */
#include "Features/LiveOps/Season/Missions/DailyMissionRewardGreenDotFlag.h"

#include <algorithm>

#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Events/DailyMissionTable.h"
#include "Data/Tables/SeasonPass/VeskPassPeriodTable.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<DailyMissionRewardGreenDotFlagPresenter> registeredDailyMissionRewardGreenDotFlagPresenter;
}

DailyMissionRewardGreenDotFlag::DailyMissionRewardGreenDotFlag(Model::TransactionNotifier& notifier,
                                                               DailyMissionRecordSet& missions,
                                                               const DailyMissionTable& table,
                                                               const VeskPassRecord& pass, SignalBus& signals,
                                                               Framework::GlobalEventBus& events,
                                                               const VeskPassPeriodTable& periods, const IClock& clock)
    : _missions(missions), _table(table), _pass(pass), _periods(periods), _clock(clock) {
    for (const DailyMissionInfo& mission : table) _watched.insert(mission.CompleteCondition->Key);
    ListenToCommits(notifier);
    // Sets the value directly instead of counting, because the opener fires this signal before it
    // clears the pass, and HasReward would still see the old key.
    _subscriptions +=
        signals.Subscribe<Framework::ExpiredAllVeskPassSignal>([this](const auto&) { SetValueAndNotify(false); });
    _subscriptions += events.OnGameDatePassed.Subscribe([this](GameDate) { HandleOnGameDatePassed(); });
    // The first value, since the listeners above speak up only at a later change.
    Refresh();
}

void DailyMissionRewardGreenDotFlag::ListenToCommits(Model::TransactionNotifier& notifier) {
    _subscriptions += notifier.Subscribe<UpdateDailyMissionInfosCommand>([this] { Refresh(); });
    _subscriptions += notifier.Subscribe<ReceivedDailyMissionSingleRewardCommand>([this] { Refresh(); });
    _subscriptions += notifier.Subscribe<ReceivedDailyMissionAllCompleteRewardCommand>([this] { Refresh(); });
    _subscriptions += notifier.Subscribe<IncreaseCollectingDetailCommand>([this](const auto& command) {
        // Progress is committed for many kinds of events. Those that no mission counts cannot
        // change the answer, and are passed over.
        if (_watched.contains(command.Event)) Refresh();
    });
}

bool DailyMissionRewardGreenDotFlag::HasReward() const {
    if (_pass.VeskPassKey == VeskPassKey::None) return false;
    const auto isClaimed = [this](const DailyMissionInfo& info) { return _missions[info.Key].ReceivedCompleteReward; };
    const auto isComplete = [this](const DailyMissionInfo& info) {
        return _missions[info.Key].CompleteCount >= info.CompleteCondition->NeedValueAsInt();
    };
    // Once the missions are all claimed, what remains is the common reward, and of that just the
    // free part counts. With four of five claimed, the dot hangs on the fifth: lit if it is
    // complete, dark if it is not. With all five claimed it stays lit until the free part is
    // taken.
    if (std::ranges::all_of(_table, isClaimed)) return !_missions.ReceivedFreeAllCompleteReward;
    return std::ranges::any_of(_table, [&](const auto& info) { return isComplete(info) && !isClaimed(info); });
}

bool DailyMissionRewardGreenDotFlag::IsInSeason() const {
    // The key alone is not enough, as it can outlast its season until the pass is fetched again.
    // The period table is therefore asked for the present moment.
    return _pass.VeskPassKey != VeskPassKey::None && _periods.ExistPeriod(ClockUtils::Now(_clock).ToDateTime());
}

void DailyMissionRewardGreenDotFlagPresenter::OnAwake() {
    _change = _flag->OnChange.Subscribe([this](bool isOn) { _greenDot->SetActive(isOn); });
}

// The subscription tells of changes. The value that was set before this object existed has to be
// read here.
void DailyMissionRewardGreenDotFlagPresenter::OnEnable() { _greenDot->SetActive(_flag->Value()); }

void DailyMissionRewardGreenDotFlagPresenter::Describe(
    ComponentRecord<DailyMissionRewardGreenDotFlagPresenter>& record) {
    using Self = DailyMissionRewardGreenDotFlagPresenter;
    record.Fields<&Self::_greenDot>();
    record.Injects<&Self::_flag>();
}

}
