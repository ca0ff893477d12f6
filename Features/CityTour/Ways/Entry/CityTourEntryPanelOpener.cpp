/*
 * Fetches the recommended tours, then pushes the entry panel and fills it, so the panel finds the
 * committed answer in the records. A failed request pops an alert and no panel opens.
 */
#include "Features/CityTour/Ways/Entry/CityTourEntryPanelOpener.h"

#include "Base/Time/Calendar.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Features/CityTour/Ways/Entry/CityTourRedDotFlag.h"
#include "Features/CityTour/Ways/Entry/UICityTourEntryPanelPresenter.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/CityTourApi.h"

namespace Nimb::Game {

Task<> CityTourEntryPanelOpener::OpenAsync() {
    return _flow.Run([this] { return RequestAndOpenAsync(); });
}

Framework::IRedDotFlag& CityTourEntryPanelOpener::RedDot() { return _redDot; }

Task<> CityTourEntryPanelOpener::RequestAndOpenAsync() {
    // Lives in the coroutine frame, so it spans both awaits and is released on the early return
    // and on an exception too.
    const Framework::LoadingFlagScope loading(_loadingFlag);
    if (!co_await RequestCityTourList()) co_return;
    auto* panel = co_await _panelOpener.PushAsync<UICityTourEntryPanelPresenter>(Panel);
    panel->LoadContents();
    panel->ShowReenterPopupIfExistProgressCityTour();
}

Task<bool> CityTourEntryPanelOpener::RequestCityTourList() {
    const auto lastReset = _preferenceCollection.LastResetCityTourListDay.TryGet();
    // With the 4th stored and today the 5th a reset is asked for; with the 5th stored it is not.
    // No stored day counts as a need.
    const bool needReset = !lastReset || GameDate(*lastReset) < _calendar.Today();
    const auto [answer, commits] =
        co_await CommitAsync(_transactor, _cityTourApi.GetCityTourRecommendListAsync(needReset));
    if (answer.Failed()) _alert.Pop(CommonTextKeys::EmptyContentsPoolMessage);
    co_return answer.Success();
}

}
