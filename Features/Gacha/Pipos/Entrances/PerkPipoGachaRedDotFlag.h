#pragma once

#include "Base/Types/TimeValues.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/Gacha/Fwd.h"
#include "Framework/System/Badges/RedDotFlag.h"

namespace Nimb::Data {
class PreferenceCollection;
}
namespace Nimb::Framework {
class GlobalEventBus;
struct IFeatureLock;
}

namespace Nimb::Game {

// Tickets wait for a gate at which the player has not looked today.
class PerkPipoGachaRedDotFlag : public Framework::RedDotFlag, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    PerkPipoGachaRedDotFlag(Framework::GlobalEventBus& globalEventBus, GameEventBus& gameEventBus,
                            const FunctionalItemInventory& inventory, const FunctionalItemTable& functionalItemTable,
                            PreferenceCollection& preferenceCollection, const Calendar& calendar,
                            Framework::IFeatureLock& featureLock);

    void Refresh();
    void SetLastViewed(GameDate day);
    void Dispose() override { _subscriptions.Dispose(); }

private:
    void HandleOnOpenPipoGachaMainPanel();
    void HandleOnClosePipoGachaMainPanel();

    const FunctionalItemInventory& _inventory;
    const FunctionalItemTable& _functionalItemTable;
    PreferenceCollection& _preferenceCollection;
    const Calendar& _calendar;
    const Framework::IFeatureLock& _featureLock;
    Subscriptions _subscriptions;
    bool _opened = false;
};

// The dot on whatever leads to the gates.
class UIPerkPipoGachaRedDotFlagPresenter : public Component {
public:
    void SetBadgeActive(bool active) const;

    void OnStart() override;
    void OnDestroy() override { _changes.Dispose(); }
    static void Describe(ComponentRecord<UIPerkPipoGachaRedDotFlagPresenter>& record);

private:
    Handle<SceneObject> _notiBadge;
    PerkPipoGachaRedDotFlag* _flag = nullptr;
    const Framework::IFeatureLock* _featureLock = nullptr;
    Subscription _changes;
};

}
