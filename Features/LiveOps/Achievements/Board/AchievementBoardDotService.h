#pragma once

#include <unordered_set>

#include "Base/Types/ProgressKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/LiveOps/Achievements/Fwd.h"

namespace Nimb::Data {
class NewAchievementRegistry;
}

namespace Nimb::Game {

// What is new on the board, and what can be taken there, in the season that the server has told of last.
class AchievementBoardDotService : public Object, public ILateTickable, public IDisposable {
public:
    using Interfaces = Types<ILateTickable, IDisposable>;
    struct Services {
        const AchievementDataTable& Seasons;
        const AchievementGroupTable& Groups;
        const AchievementMemberTable& Members;
        const AchievementRecordSet& Records;
        const AchievementMemberProgressChecker& Progress;
        NewAchievementRegistry& Seen;
        const Base::Calendar& Calendar;
        Model::TransactionNotifier& Notifier;
        IPlayConditionRecalculateNotifier& Conditions;
        Framework::GlobalEventBus& Events;
    };

    explicit AchievementBoardDotService(const Services& services);

    // Of the whole board. False for another season.
    bool CheckNewDot(const AchievementKey& season) const;
    bool CheckGreenDot(const AchievementKey& season) const;
    // Of a page.
    bool CheckNewDot(const AchievementGroupKey& group) const { return _cachedNewDotGroupKeys.contains(group); }
    bool CheckGreenDot(const AchievementGroupKey& group) const { return _cachedGreenDotGroupKeys.contains(group); }
    // The player has seen the page today.
    void ResolveNewDot(const AchievementGroupKey& group);

    // Called after each new look at them, whether they have changed or not.
    Event<> OnNewDotChanged, OnGreenDotChanged;

    // Many commits of a frame are one change.
    void LateTick() override;
    void Dispose() override { _subscriptions.Dispose(); }

private:
    enum class Dots { None = 0, New = 1, Green = 2, Both = 3 };

    void Subscribe();
    void InvalidateCache(Dots dots) {
        _outdated = static_cast<Dots>(static_cast<int>(_outdated) | static_cast<int>(dots));
    }
    void Refresh(Dots dots);
    bool IsNew(const AchievementGroupKey& group) const;
    bool CanTakePoints(const AchievementGroupKey& group) const;
    bool CanTakeReward() const;
    bool IsOfBoard(const AchievementKey& season) const;

    const Services& _services;
    // Null while there is none.
    const AchievementDataInfo* _currentInfo = nullptr;
    std::unordered_set<AchievementGroupKey> _cachedNewDotGroupKeys, _cachedGreenDotGroupKeys;
    bool _cachedRewardListGreenDot = false;
    Dots _outdated = Dots::Both;
    Subscriptions _subscriptions;
};

}
