/*
 * Offers a way into the city rating from the acquisition guide, as long as the rating can be
 * entered at that moment.
 */
#include "Features/Showcase/Rating/CityRatingGuides.h"

#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Features/Showcase/Rating/Panel/CityRatingPanelOpener.h"
#include "Framework/System/IFeatureLock.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Cities/CityRatingRecommendListRecord.h"

namespace Nimb::Game {

TextKey AcquisitionGuideActionProvider_CityRating::ActionButtonTextKey() const {
    return AcquisitionGuideTextKeys::ActionButtonText_CityRating;
}

std::optional<IAcquisitionGuideActionProvider::Action> AcquisitionGuideActionProvider_CityRating::TryGetAction(
    const AcquisitionGuideEntry&) {
    // The port may not exist yet, so it is tested before it is asked whether it runs.
    const auto port = _segments.TryGetFirst(BuildingKeys::SpacePort);
    const bool isOpen = port && port->IsRunning() && _featureLock.IsUnlocked(FeatureType::CityRating);
    if (!isOpen || _list.NotEnoughCities()) return {};
    // The action keeps a pointer to this provider, which must therefore outlive it. Opening asks
    // for the list again, so the player may still be told that there are too few cities.
    return [this] { return _opener.OpenAsync(); };
}

}
