/*
 * Opens the popup that sells a time currency, either directly or as the action behind an
 * acquisition guide entry. The guide's provider turns the entry's text into a currency type and
 * hands back an action that calls the opener.
 */
#include "Features/Shop/TimeCurrencies/TimeCurrencyPurchasePopupOpener.h"

#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Core/EnumNames.h"
#include "Features/Shop/TimeCurrencies/UITimeCurrencyPurchasePopupPresenter.h"
#include "Game/Flows/PopupViews.h"
#include "Model/Records/Currencies/TimeCurrencyRecord.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/StoreApis.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

Task<> TimeCurrencyPurchasePopupOpener::OpenAsync(TimeCurrencyType type) {
    // The popup's buttons subtract these counts from their limits, so the counts must be in the
    // record before LoadContents. Once they are there, no request is made.
    if (!_timeCurrencyRecord.InitializedPurchaseCount()) {
        co_await CommitAsync(_transactor, _timeCurrencyApi.GetTimeCurrencyPurchaseCountAsync());
    }
    using Popup = UITimeCurrencyPurchasePopupPresenter;
    (co_await PopupViews::OpenAsync<Popup>(_popupOpener, "UITimeCurrencyPurchasePopup"))->LoadContents(type);
}

TextKey AcquisitionGuideActionProvider_TimeCurrency::ActionButtonTextKey() const {
    return AcquisitionGuideTextKeys::ActionButtonText_TimeCurrency;
}

std::optional<IAcquisitionGuideActionProvider::Action> AcquisitionGuideActionProvider_TimeCurrency::TryGetAction(
    const AcquisitionGuideEntry& entry) {
    const auto type = ParseEnum<TimeCurrencyType>(entry.Value);
    // Text that names no currency type gives no action.
    if (!type) return {};
    // The action runs later and uses this provider, which must still exist then.
    return [this, type] { return _opener.OpenAsync(*type); };
}

}
