/*
 * Declares a flag that tells whether a free mission reward waits, and a component that lights a
 * dot by it. Many dots may watch the one flag, which keeps the value and does the counting.
 */
#pragma once

#include <set>

#include "Base/Types/PlayEventType.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Objects/Component.h"
#include "Features/LiveOps/Season/Fwd.h"
#include "Framework/System/Badges/RedDotFlag.h"

namespace Nimb::Framework {
class GlobalEventBus;
}

namespace Nimb::Game {

// On while a mission of the day, or all of them together, have a reward that costs nothing.
class DailyMissionRewardGreenDotFlag : public Framework::RedDotFlag, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    DailyMissionRewardGreenDotFlag(Model::TransactionNotifier& notifier, DailyMissionRecordSet& missions,
                                   const DailyMissionTable& table, const VeskPassRecord& pass, SignalBus& signals,
                                   Framework::GlobalEventBus& events, const VeskPassPeriodTable& periods,
                                   const IClock& clock);

    // Counts from the records as they are now, so it has to run after a commit and not before.
    void Refresh() { SetValueAndNotify(HasReward()); }
    void Dispose() override { _subscriptions.Dispose(); }

private:
    void ListenToCommits(Model::TransactionNotifier& notifier);
    bool HasReward() const;
    bool IsInSeason() const;
    // There are new missions, of which nobody knows yet. The dot leads to them.
    void HandleOnGameDatePassed() { SetValueAndNotify(IsInSeason()); }

    DailyMissionRecordSet& _missions;
    const DailyMissionTable& _table;
    const VeskPassRecord& _pass;
    const VeskPassPeriodTable& _periods;
    const IClock& _clock;
    // The kinds of events that the missions count, gathered once from the table by the
    // constructor.
    std::set<PlayEventType> _watched;
    // The listeners hold a bare pointer to this flag, so they must be dropped through Dispose
    // before it goes.
    Subscriptions _subscriptions;
};

// Needs the flag injected before it awakes, since it subscribes there. The subscription lasts
// through disabling and ends with the component.
class DailyMissionRewardGreenDotFlagPresenter : public Component {
public:
    void OnAwake() override;
    void OnEnable() override;
    void OnDestroy() override { _change.Dispose(); }
    static void Describe(ComponentRecord<DailyMissionRewardGreenDotFlagPresenter>& record);

private:
    Handle<SceneObject> _greenDot;
    DailyMissionRewardGreenDotFlag* _flag = nullptr;
    Subscription _change;
};

}
