#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Objects/Component.h"
#include "Features/LiveOps/Achievements/Fwd.h"
#include "Game/Openers/Screens.h"

namespace Nimb::Game {

// Whether any achievement of the account can be claimed.
class AccountAchievementDotService : public Object,
                                     public IAccountAchievementDotService,
                                     public ILateTickable,
                                     public IDisposable {
public:
    using Interfaces = Types<IAccountAchievementDotService, ILateTickable, IDisposable>;

    AccountAchievementDotService(const AchievementAccountTable& achievements,
                                 const AchievementGroupProgressChecker& progressChecker,
                                 IPlayConditionRecalculateNotifier& conditions, TransactionNotifier& transactions);

    bool CachedGreenDot() const override { return _cachedGreenDot; }
    Subscription Subscribe(std::function<void()> changed) override;

    // Many things may have changed within a frame, and all achievements have to be looked at.
    void LateTick() override;
    void Dispose() override { _subscriptions.Dispose(); }

private:
    bool CheckGreenDot() const;

    const AchievementAccountTable& _achievements;
    const AchievementGroupProgressChecker& _progressChecker;
    Event<> OnGreenDotChanged;
    bool _cachedGreenDot = false;
    bool _isStale = false;
    Subscriptions _subscriptions;
};

// For a button that leads to the achievements by way of the menu.
class MenuButtonDotPresenter : public Component {
public:
    void OnEnable() override;
    void OnDisable() override { _changes.Dispose(); }
    static void Describe(ComponentRecord<MenuButtonDotPresenter>& record);

private:
    Handle<SceneObject> _dot;
    IAccountAchievementDotService* _dotService = nullptr;
    Subscription _changes;
};

}
