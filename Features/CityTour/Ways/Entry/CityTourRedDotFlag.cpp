#include "Features/CityTour/Ways/Entry/CityTourRedDotFlag.h"

#include "Base/Time/Calendar.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/CityTour/Ways/Entry/CityTourEntryPanelOpener.h"
#include "Framework/System/IFeatureLock.h"
#include "Framework/System/Signals/GlobalEventBus.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICityTourRedDotFlagPresenter> registeredUICityTourRedDotFlagPresenter;
}

CityTourRedDotFlag::CityTourRedDotFlag(Framework::GlobalEventBus& globalEventBus,
                                       const PreferenceCollection& preferenceCollection, const Calendar& calendar,
                                       Framework::IFeatureLock& featureLock)
    : _preferenceCollection(preferenceCollection), _calendar(calendar), _featureLock(featureLock) {
    _subscriptions += globalEventBus.OnGameDatePassed.Subscribe([this](GameDate day) { Refresh(day); });
    _subscriptions +=
        globalEventBus.OnPanelOpen.Subscribe([this](const std::string& name) { HandleOnOpenedPanel(name); });
    _subscriptions += featureLock.SubscribeOneShot(FeatureType::CityTour, [this] { Refresh(); });
    Refresh();
}

void CityTourRedDotFlag::Refresh() { Refresh(_calendar.Today()); }

void CityTourRedDotFlag::Refresh(GameDate day) {
    const auto lastReset = _preferenceCollection.LastResetCityTourListDay.TryGet();
    const bool isKnown = lastReset && day < GameDate(*lastReset).Tomorrow();
    SetValueAndNotify(!isKnown && _featureLock.IsUnlocked(FeatureType::CityTour));
}

void CityTourRedDotFlag::HandleOnOpenedPanel(const std::string& panelName) {
    if (panelName == CityTourEntryPanelOpener::Panel) SetValueAndNotify(false);
}

void UICityTourRedDotFlagPresenter::OnEnable() {
    SetBadgeActive(_flag->Value());
    _changes = _flag->OnChange.Subscribe([this](bool active) { SetBadgeActive(active); });
}

void UICityTourRedDotFlagPresenter::SetBadgeActive(bool active) const {
    _notiBadge->SetActive(active && _featureLock->IsUnlocked(FeatureType::CityTour));
}

void UICityTourRedDotFlagPresenter::Describe(ComponentRecord<UICityTourRedDotFlagPresenter>& record) {
    using Self = UICityTourRedDotFlagPresenter;
    record.Fields<&Self::_notiBadge>();
    record.Injects<&Self::_flag, &Self::_featureLock>();
}

}
