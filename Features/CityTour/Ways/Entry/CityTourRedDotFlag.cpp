/*
 * Works out the dot from the day of the last list reset and the feature lock. It does so at
 * construction, when the game date passes and when the feature unlocks, while opening the entry
 * panel turns it off directly.
 */
#include "Features/CityTour/Ways/Entry/CityTourRedDotFlag.h"

#include "Base/Time/Calendar.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Features/CityTour/Ways/Entry/CityTourEntryPanelOpener.h"
#include "Framework/System/Signals/GlobalEventBus.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICityTourRedDotFlagPresenter> registeredUICityTourRedDotFlagPresenter;
}

CityTourRedDotFlag::CityTourRedDotFlag(Framework::GlobalEventBus& globalEventBus,
                                       const PreferenceCollection& preferenceCollection, const Calendar& calendar,
                                       Framework::IFeatureLock& featureLock)
    : _preferenceCollection(preferenceCollection), _calendar(calendar), _featureLock(featureLock) {
    // Uses the day that the event carries and does not ask the calendar.
    _subscriptions += globalEventBus.OnGameDatePassed.Subscribe([this](GameDate day) { Refresh(day); });
    _subscriptions +=
        globalEventBus.OnPanelOpen.Subscribe([this](const std::string& name) { HandleOnOpenedPanel(name); });
    _subscriptions += featureLock.SubscribeOneShot(FeatureType::CityTour, [this] { Refresh(); });
    Refresh();
}

void CityTourRedDotFlag::Refresh() { Refresh(_calendar.Today()); }

void CityTourRedDotFlag::Refresh(GameDate day) {
    const auto lastReset = _preferenceCollection.LastResetCityTourListDay.TryGet();
    // With the 5th stored, the 5th is before the 6th and the list counts as known; on the 6th it
    // no longer does.
    const bool isKnown = lastReset && day < GameDate(*lastReset).Tomorrow();
    SetValueAndNotify(!isKnown && _featureLock.IsUnlocked(FeatureType::CityTour));
}

void CityTourRedDotFlag::HandleOnOpenedPanel(const std::string& panelName) {
    if (panelName == CityTourEntryPanelOpener::Panel) SetValueAndNotify(false);
}

}
