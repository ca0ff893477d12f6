/*
 * Offers one combined answer for all the port's flags, one for city rating alone, and an event for
 * changes of the group.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Features/SpacePort/Fwd.h"
#include "Framework/System/Badges/RedDotFlag.h"

namespace Nimb::Game {

// Whether there is something new behind any of the doors.
class SpaceportNewStateChecker : public Object {
public:
    SpaceportNewStateChecker(PerkPipoGachaRedDotFlag& pipoGacha, CityRatingNewDotFlag& cityRating,
                             Optional<ICityTourEntryPanelOpener> cityTour);

    bool IsShowSpaceportBubble() const { return _flagGroup.Value(); }
    bool IsNewCityRating() const;
    // Comes from the group itself, so listeners need not know the single flags.
    Event<bool>& OnChange() { return _flagGroup.OnChange; }

private:
    const CityRatingNewDotFlag& _cityRatingNewDotFlag;
    Framework::RedDotFlagGroup _flagGroup;
};

}
