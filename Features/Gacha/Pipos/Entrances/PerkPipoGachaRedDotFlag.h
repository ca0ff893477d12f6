/*
 * Declares the flag behind the red dot and the component that shows it. The flag listens to the
 * event buses from its construction until Dispose, and keeps the last viewed day in the
 * preferences, so a visit is remembered beyond the object's life. The presenter adds nothing of
 * its own and only ties the flag to the feature.
 */
#pragma once

#include "Base/Types/TimeValues.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/Gacha/Fwd.h"
#include "Framework/System/Badges/FeatureDotPresenter.h"

namespace Nimb::Data {
class PreferenceCollection;
}
namespace Nimb::Framework {
class GlobalEventBus;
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

    // Reads all conditions anew. Nothing here listens for ticket changes, so those show with the
    // next call.
    void Refresh();
    void SetLastViewed(GameDate day);
    // The handlers hold a bare pointer to this object, so they must be gone before it is.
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
    // True between the opening and closing events, and read only when the day changes.
    bool _opened = false;
};

// The dot on whatever leads to the gates.
class UIPerkPipoGachaRedDotFlagPresenter
    : public Framework::FeatureDotPresenter<PerkPipoGachaRedDotFlag, FeatureType::PipoGacha> {
public:
    static void Describe(ComponentRecord<UIPerkPipoGachaRedDotFlagPresenter>& record) {
        record.Extends<FeatureDotPresenter>();
    }
};

}
