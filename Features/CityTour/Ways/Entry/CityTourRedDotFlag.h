/*
 * Declares the flag for the tour entry and the component that shows it. The flag recomputes itself
 * from preferences, calendar and feature lock as events arrive, and Dispose ends those
 * subscriptions.
 */
#pragma once

#include "Base/Time/GameDate.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/CityTour/Fwd.h"
#include "Framework/System/Badges/FeatureDotPresenter.h"

namespace Nimb::Data {
class PreferenceCollection;
}
namespace Nimb::Framework {
class GlobalEventBus;
}

namespace Nimb::Game {

// On while there are villages to tour that the player has not looked at today.
class CityTourRedDotFlag : public Framework::RedDotFlag, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    CityTourRedDotFlag(Framework::GlobalEventBus& globalEventBus, const PreferenceCollection& preferenceCollection,
                       const Calendar& calendar, Framework::IFeatureLock& featureLock);

    void Refresh();
    void Refresh(GameDate day);
    // The subscribed callbacks capture this object, so they have to be dropped before it goes
    // away.
    void Dispose() override { _subscriptions.Dispose(); }

private:
    void HandleOnOpenedPanel(const std::string& panelName);

    const PreferenceCollection& _preferenceCollection;
    const Calendar& _calendar;
    const Framework::IFeatureLock& _featureLock;
    Subscriptions _subscriptions;
};

// Ties the shared dot presenter to this flag and to the CityTour feature, and adds no behaviour of
// its own.
class UICityTourRedDotFlagPresenter : public Framework::FeatureDotPresenter<CityTourRedDotFlag, FeatureType::CityTour> {
public:
    static void Describe(ComponentRecord<UICityTourRedDotFlagPresenter>& record) {
        record.Extends<FeatureDotPresenter>();
    }
};

}
