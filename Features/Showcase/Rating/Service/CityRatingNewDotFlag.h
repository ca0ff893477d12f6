#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/Showcase/Fwd.h"
#include "Framework/System/Badges/RedDotFlag.h"

namespace Nimb::Game {

// There are villages to rate that the player has not looked at today, or a round that he has begun.
class CityRatingNewDotFlag : public Framework::RedDotFlag, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    CityRatingNewDotFlag(PreferenceCollection& preference, const Calendar& calendar,
                         Framework::IFeatureLock& featureLock, Framework::GlobalEventBus& globalEventBus);

    void Refresh();
    // Until tomorrow.
    void SwitchOff();
    void Dispose() override { _subscriptions.Dispose(); }

private:
    bool Calculate() const;

    PreferenceCollection& _preference;
    const Calendar& _calendar;
    const Framework::IFeatureLock& _featureLock;
    Subscriptions _subscriptions;
};

}
