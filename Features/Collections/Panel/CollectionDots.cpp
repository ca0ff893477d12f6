/*
 * Works out the dots for blocks, Pipos and badges from feature locks, rewards and marks of what is
 * new. A locked feature shows no dot at all, whatever waits behind it. Nothing is stored, so each
 * call looks at the present state.
 */
#include "Features/Collections/Panel/CollectionDots.h"

#include <algorithm>

#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Tables/Collections/CollectingBookTable.h"
#include "Features/Collections/Pipos/PipoCollectionBookService.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Rules/Collections/CollectingBookChecker.h"

namespace Nimb::Game {

CollectionDots::Dots CollectionDots::OfBlocks() const {
    if (_featureLock.IsLocked(FeatureType::BlockCollection)) return {};
    const bool isGreen =
        std::ranges::any_of(_books, [this](const CollectingBookInfo& book) { return _checker.CanGetReward(book.Key); });
    // New needs both no reward and one of the two marks. With a reward waiting the result is
    // {true, false}, even if the preference is set.
    return {isGreen,
            !isGreen && (_preference.EnableCollectionBookBridgeBlockNewDot.GetOrDefault() || _checker.IsNewUpdate())};
}

CollectionDots::Dots CollectionDots::OfPipos() const {
    if (_featureLock.IsLocked(FeatureType::PipoCollection)) return {};
    const bool isGreen = _pipos.CheckPanelGreenDot();
    return {isGreen, !isGreen && _pipos.CheckPanelNewDot()};
}

CollectionDots::Dots CollectionDots::OfBadges() const {
    return {false, _featureLock.IsUnlocked(FeatureType::PinBadgeCollectionInventory) && _newBadges.Any()};
}

}
