/*
 * Gathers the red dots behind the port into one group, whose value answers for the bubble and the
 * button. The city rating flag is also kept by itself, because the panel shows a dot of its own
 * for it.
 */
#include "Features/SpacePort/SpaceportNewStateChecker.h"

#include "Features/Gacha/Pipos/Entrances/PerkPipoGachaRedDotFlag.h"
#include "Features/Showcase/Rating/Service/CityRatingNewDotFlag.h"
#include "Game/Openers/CityTours.h"

namespace Nimb::Game {

namespace {

std::vector<Framework::IRedDotFlag*> FlagsOf(PerkPipoGachaRedDotFlag& pipoGacha, CityRatingNewDotFlag& cityRating,
                                             const Optional<ICityTourEntryPanelOpener>& cityTour) {
    std::vector<Framework::IRedDotFlag*> flags{&pipoGacha, &cityRating};
    // Tours are optional; without them the group holds just the two flags above.
    if (cityTour) flags.push_back(&cityTour->RedDot());
    return flags;
}

}

SpaceportNewStateChecker::SpaceportNewStateChecker(PerkPipoGachaRedDotFlag& pipoGacha, CityRatingNewDotFlag& cityRating,
                                                   Optional<ICityTourEntryPanelOpener> cityTour)
    : _cityRatingNewDotFlag(cityRating), _flagGroup(FlagsOf(pipoGacha, cityRating, cityTour)) {}

bool SpaceportNewStateChecker::IsNewCityRating() const { return _cityRatingNewDotFlag.Value(); }

}
