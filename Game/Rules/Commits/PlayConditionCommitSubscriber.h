#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Game {

// Conditions are kept by what can change their outcome.
struct PlayConditionKinds {
    bool Account = false, Collecting = false, EventCollecting = false, AchievementCollecting = false;

    bool Any() const { return Account || Collecting || EventCollecting || AchievementCollecting; }
    bool operator==(const PlayConditionKinds&) const = default;
};

struct IPlayConditionRecalculateNotifier {
    virtual ~IPlayConditionRecalculateNotifier() = default;
    // Whoever shows the outcome of such conditions finds it out anew.
    Event<const PlayConditionKinds&> OnNeedRecalculate;
    virtual void Notify(const PlayConditionKinds& changed) = 0;
};

// Knows from the commands of each transaction, and from the new day, which conditions may have another outcome now.
class PlayConditionCommitSubscriber : public Object, public IPlayConditionRecalculateNotifier, public IDisposable {
public:
    using Interfaces = Types<IPlayConditionRecalculateNotifier, IDisposable>;

    PlayConditionCommitSubscriber(TransactionNotifier& notifier, Framework::GlobalEventBus& globalEventBus);

    void Notify(const PlayConditionKinds& changed) override;
    void Dispose() override { _subscriptions.Dispose(); }

private:
    void HandleTransaction(const Transaction& transaction);

    Subscriptions _subscriptions;
};

}
