/*
 * Shows a periodic deal with its instant and daily rewards, and sells it while it is not active.
 * Construct subscribes to updates of the availabilities; LoadContents then stores the deal and
 * draws it. An update for the stored key redraws only the purchase button, since the rewards come
 * from the deal itself and do not change with its state.
 */
#include "Features/Shop/CashShop/Cards/UICashShopPeriodicCellPresenter.h"

#include "Base/Numbers/Vectors.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Features/Shop/CashShop/Cards/UICashShopPurchaseButton.h"
#include "Features/Shop/CashShop/CashShopLoggingContextProvider.h"
#include "Features/Shop/CashShop/Details/UICashShopDetailRewardPresenter.h"
#include "Features/Shop/CashShop/Purchases/SubscriptionPurchaseFlow.h"
#include "Features/Shop/Offers/MerchandiseAvailabilityRepo.h"
#include "Framework/Screens/Notices/Alert.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICashShopPeriodicCellPresenter> registeredUICashShopPeriodicCellPresenter;
}

void UICashShopPeriodicCellPresenter::Construct(MerchandiseAvailabilityRepo& availabilities) {
    _availabilityRepo = &availabilities;
    _updates = availabilities.OnPeriodicUpdate.Subscribe([this](MerchandiseKey key) {
        // The event reports the key of any periodic deal, so cards of other deals ignore it.
        if (key == _periodicInfo.Key) UpdatePurchaseState();
    });
}

void UICashShopPeriodicCellPresenter::LoadContents(const MerchandisePeriodicInfo& periodicInfo) {
    _periodicInfo = periodicInfo;
    _loggingContexts->Context().ViewProduct(periodicInfo.Key, SeenAgain::Left);
    ShowRewards();
    UpdatePurchaseState();
}

void UICashShopPeriodicCellPresenter::ShowRewards() const {
    std::vector<RewardPair> daily;
    for (const DailyReward& day : _periodicInfo.DailyReward) {
        // The days are put one after another in a single list: three days with one reward each
        // hand over three pairs.
        std::ranges::copy(day.RewardItems.ToRewardGroup(), std::back_inserter(daily));
    }
    _instantRewards->LoadContents(_periodicInfo.InstantRewardItems.ToRewardGroup());
    _dailyRewards->LoadContents(RewardGroup(std::move(daily)));
    _durationText->Text = TextRepoUtils::Format(*_textRepo, CashShopTextKeys::EachDayFormat, _periodicInfo.Duration);
}

void UICashShopPeriodicCellPresenter::UpdatePurchaseState() {
    // The availability is read at each call and not kept, so an update needs to bring no more than
    // the key.
    _purchaseButton->LoadContents(_periodicInfo, _availabilityRepo->GetPeriodicAvailability(_periodicInfo.Key));
}

void UICashShopPeriodicCellPresenter::HandleOnClickPurchase() {
    // This is checked at the moment of the tap, so that a deal which has become active since the
    // last drawing is not bought again.
    if (_availabilityRepo->GetPeriodicAvailability(_periodicInfo.Key).IsActive) {
        return _alert->Pop(CashShopTextKeys::AlreadyPurchased);
    }
    _purchases->BuyDealAsync(_periodicInfo.Key, XY(_gainFlowRT->Position()));
}

void UICashShopPeriodicCellPresenter::Describe(ComponentRecord<UICashShopPeriodicCellPresenter>& record) {
    using Self = UICashShopPeriodicCellPresenter;
    record.Fields<&Self::_purchaseButton, &Self::_gainFlowRT, &Self::_instantRewards, &Self::_dailyRewards,
                  &Self::_durationText>();
    record.Operations<&Self::HandleOnClickPurchase>();
    record.Injects<&Self::_purchases, &Self::_loggingContexts, &Self::_textRepo, &Self::_alert>();
    // The availabilities come through Construct and not through Injects, because the card has to
    // subscribe to them as soon as it gets them.
    record.Construct(&Self::Construct);
}

}
