/*
 * Declares the way into the time currency popup and the guide action that uses it. The opener
 * first makes sure the purchase counts are loaded, then shows the popup for one currency. The
 * provider holds the opener and answers a guide entry with an action that starts it.
 */
#pragma once

#include "Base/Records/ItemTypes.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/Shop/Fwd.h"
#include "Game/Openers/Guides.h"

namespace Nimb::Network {
struct ITimeCurrencyApi;
}

namespace Nimb::Game {

// Sells more of a currency that comes back with time.
class TimeCurrencyPurchasePopupOpener : public Object {
public:
    // Keeps references, so all four arguments must outlive the opener.
    TimeCurrencyPurchasePopupOpener(Framework::PopupOpener& popupOpener, Network::ITimeCurrencyApi& timeCurrencyApi,
                                    Transactor& transactor, const TimeCurrencyRecord& timeCurrencyRecord)
        : _popupOpener(popupOpener),
          _timeCurrencyApi(timeCurrencyApi),
          _transactor(transactor),
          _timeCurrencyRecord(timeCurrencyRecord) {}

    // Ends when the popup is there.
    Task<> OpenAsync(TimeCurrencyType type);

private:
    Framework::PopupOpener& _popupOpener;
    Network::ITimeCurrencyApi& _timeCurrencyApi;
    Transactor& _transactor;
    // Const here: it is asked whether the counts have been loaded, and changes go through the
    // transactor.
    const TimeCurrencyRecord& _timeCurrencyRecord;
};

// Leads players there who have too few.
class AcquisitionGuideActionProvider_TimeCurrency : public Object, public IAcquisitionGuideActionProvider {
public:
    using Interfaces = Types<IAcquisitionGuideActionProvider>;
    explicit AcquisitionGuideActionProvider_TimeCurrency(TimeCurrencyPurchasePopupOpener& opener) : _opener(opener) {}

    AcquisitionGuideType Type() const override { return AcquisitionGuideType::TimeCurrency; }
    TextKey ActionButtonTextKey() const override;
    // Gives nothing when the entry's value cannot be read as a time currency type.
    std::optional<Action> TryGetAction(const AcquisitionGuideEntry& entry) override;

private:
    TimeCurrencyPurchasePopupOpener& _opener;
};

}
