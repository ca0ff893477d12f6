/*
 * Holds a yes-or-no flag about the pass rewards, and a component that brings it to a scene object.
 * The flag reads the season and the record and keeps its own subscriptions, while the component
 * owns the flag.
 */
#pragma once

#include "Base/Types/LevelKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Features/LiveOps/Season/Fwd.h"
#include "Framework/System/Badges/RedDotFlag.h"

namespace Nimb::Game {

// Whether the pass has something to take.
class VeskPassRewardGreenDotFlag : public Framework::RedDotFlag {
public:
    VeskPassRewardGreenDotFlag(const VeskPassSeason& season, const VeskPassRecord& record,
                               TransactionNotifier& notifier, SignalBus& signals);

private:
    void Refresh();

    // Both are references, so the season and the record must outlive the flag.
    const VeskPassSeason& _season;
    const VeskPassRecord& _record;
    Subscriptions _subscriptions;
};

class VeskPassRewardGreenDotFlagPresenter : public Component {
public:
    void OnAwake() override;
    void OnEnable() override { Show(); }
    void OnDestroy() override { _change.Dispose(); }
    static void Describe(ComponentRecord<VeskPassRewardGreenDotFlagPresenter>& record);

private:
    void Show();

    Handle<SceneObject> _dot;
    // Optional because the flag has no default constructor and needs its services first.
    Optional<VeskPassRewardGreenDotFlag> _flag;
    Subscription _change;
};

}
