/*
 * Declares the card of a periodic deal, which keeps a copy of the deal and redraws its purchase
 * button when the availability of that deal changes.
 */
#pragma once

#include "Data/Tables/Shops/SubscriptionTables.h"
#include "Engine/Core/Event.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Game {

class UICashShopDetailRewardPresenter;
class UICashShopPurchaseButton;

// A deal that pays something at once and something each day.
class UICashShopPeriodicCellPresenter : public Component {
public:
    void LoadContents(const MerchandisePeriodicInfo& periodicInfo);
    void HandleOnClickPurchase();

    // Must run before LoadContents, which reads the availabilities through the pointer set here.
    void Construct(MerchandiseAvailabilityRepo& availabilities);
    // The callback captures this, so the subscription must end before the card is gone.
    void OnDestroy() override { _updates.Dispose(); }
    static void Describe(ComponentRecord<UICashShopPeriodicCellPresenter>& record);

private:
    void ShowRewards() const;
    void UpdatePurchaseState();

    Handle<UICashShopPurchaseButton> _purchaseButton;
    // What the player gets at once sets out from here.
    Handle<RectTransform> _gainFlowRT;
    Handle<UICashShopDetailRewardPresenter> _instantRewards, _dailyRewards;
    Handle<UIText> _durationText;
    // Set by Construct, unlike the pointers below, which are injected.
    const MerchandiseAvailabilityRepo* _availabilityRepo = nullptr;
    SubscriptionPurchaseFlow* _purchases = nullptr;
    CashShopLoggingContextProvider* _loggingContexts = nullptr;
    const TextRepo* _textRepo = nullptr;
    Framework::Alert* _alert = nullptr;

    // Updates are matched against the key of this copy, and a tap buys by it.
    MerchandisePeriodicInfo _periodicInfo;
    Subscription _updates;
};

}
