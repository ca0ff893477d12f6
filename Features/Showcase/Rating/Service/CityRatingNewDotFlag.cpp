/*
 * Works out whether the dot is lit and tells its observers. The value is calculated at
 * construction, when a game day passes and when the feature is unlocked; other changes to the
 * preferences need a call to Refresh.
 */
#include "Features/Showcase/Rating/Service/CityRatingNewDotFlag.h"

#include "Base/Time/Calendar.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Features/Showcase/Rating/Service/CityRatingApiService.h"
#include "Framework/System/IFeatureLock.h"
#include "Framework/System/Signals/GlobalEventBus.h"

namespace Nimb::Game {

CityRatingNewDotFlag::CityRatingNewDotFlag(PreferenceCollection& preference, const Calendar& calendar,
                                           Framework::IFeatureLock& featureLock,
                                           Framework::GlobalEventBus& globalEventBus)
    : _preference(preference), _calendar(calendar), _featureLock(featureLock) {
    _subscriptions += globalEventBus.OnGameDatePassed.Subscribe([this](GameDate) { Refresh(); });
    _subscriptions += featureLock.SubscribeOneShot(FeatureType::CityRating, [this] { Refresh(); });
    Refresh();
}

void CityRatingNewDotFlag::Refresh() { SetValueAndNotify(Calculate()); }

void CityRatingNewDotFlag::SwitchOff() {
    // The day is stored before the notice, so a later Refresh on the same day also comes to false.
    _preference.LastDisableCityRatingNewDot.Set(_calendar.Today().GetValue());
    SetValueAndNotify(false);
}

bool CityRatingNewDotFlag::Calculate() const {
    if (_preference.LastDisableCityRatingNewDot.GetOrDefault(0) == _calendar.Today().GetValue()) return false;
    // A stamp counts only while its list is not of a former day. After a stamp on day 20, day 21
    // lights the dot again if the feature is unlocked. A round in progress keeps it lit despite
    // the stamp, but not after SwitchOff.
    const bool hasReceived = _preference.IsReceivedCityRatingStamp.GetOrDefault() &&
                             !CityRatingApiService::IsListOfFormerDay(_preference, _calendar);
    if (hasReceived && !_preference.IsProgressingCityRating.GetOrDefault()) return false;
    return _featureLock.IsUnlocked(FeatureType::CityRating);
}

}
