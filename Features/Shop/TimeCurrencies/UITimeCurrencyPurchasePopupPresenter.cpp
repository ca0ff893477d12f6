/*
 * Runs the popup that sells a time currency for an advertisement or for crystals. LoadContents
 * fills the texts and both buttons; a click passes through Buy, which turns sold-out buttons away,
 * then through the step for its way of paying, and ends in BuyAsync. That sends the purchase,
 * commits the answer, starts the gain effects and reloads the button used. The purchase reads the
 * currency type that LoadContents stored, so LoadContents must come first.
 */
#include "Features/Shop/TimeCurrencies/UITimeCurrencyPurchasePopupPresenter.h"

#include "Base/Interface/Texts.h"
#include "Base/Numbers/Vectors.h"
#include "Base/Records/ItemCurrencies.h"
#include "Data/Tables/Items/CurrencyTables.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Shop/TimeCurrencies/UITimeCurrencyPurchaseButton.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Widgets/Currencies/ShowTopCurrencyListBehaviour.h"
#include "Game/Analytics/Ads/AdService.h"
#include "Game/Gains/GainFlow.h"
#include "Game/Openers/INotEnoughOpener.h"
#include "Model/Records/Currencies/TimeCurrencyRecord.h"
#include "Model/Transactions/Commands/WalletCommands.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/StoreApis.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UITimeCurrencyPurchasePopupPresenter> registeredUITimeCurrencyPurchasePopupPresenter;
}

void UITimeCurrencyPurchasePopupPresenter::LoadContents(TimeCurrencyType type) {
    // Kept for the purchase, which starts from a click that carries no type.
    _timeCurrencyType = type;
    const TimeCurrencyInfo& info = (*_timeCurrencyTable)[type];
    _showTopCurrencyListBehaviour->SetExternalCurrencyType(TimeCurrencyTypeUtils::ToUICurrencyType(type));
    _showTopCurrencyListBehaviour->UpdateAddButtonVisibility(Framework::AddButtons::Hidden);
    _titleText->Text = GetTitleByTimeCurrencyType(info);
    SetText(_adRewardCountText, info.Recharge.Advertisement.RewardCount);
    SetText(_crystalRewardCountText, info.Recharge.Crystal.RewardCount);
    _adRewardPurchaseButton->LoadContents(TimeCurrencyPayKind::Advertisement, type);
    _crystalRewardPurchaseButton->LoadContents(TimeCurrencyPayKind::Crystal, type);
}

std::string UITimeCurrencyPurchasePopupPresenter::GetTitleByTimeCurrencyType(const TimeCurrencyInfo& info) const {
    // An empty stock gets a title of its own; a single unit is enough for the usual one.
    const bool hasSome = (*_timeCurrencyRecord)[info.Type].Amount != 0;
    return TextRepoUtils::Format(*_textRepo,
                                 hasSome ? TimeCurrencyTextKeys::PurchasePopupTitleFormat
                                         : TimeCurrencyTextKeys::PurchasePopupTitleFormat_EmptyTimeCurrency,
                                 (*_textRepo)[info.Name]);
}

void UITimeCurrencyPurchasePopupPresenter::HandleOnClickAdPurchaseButton() {
    Buy(*_adRewardPurchaseButton, &UITimeCurrencyPurchasePopupPresenter::BuyForAdvertisementAsync);
}

void UITimeCurrencyPurchasePopupPresenter::HandleOnClickCrystalPurchaseButton() {
    Buy(*_crystalRewardPurchaseButton, &UITimeCurrencyPurchasePopupPresenter::BuyForCrystalsAsync);
}

void UITimeCurrencyPurchasePopupPresenter::Buy(const UITimeCurrencyPurchaseButton& button,
                                               Task<> (UITimeCurrencyPurchasePopupPresenter::*buy)()) {
    // Asks the button and not the server, so what decides is the purchase count in the local
    // record.
    if (button.IsSoldOut()) return _alert->Pop(TimeCurrencyTextKeys::PurchasePopupRestockPrepareAlert);
    // Both ways of paying go through the same flow object. The lambda copies the member pointer,
    // since the task may go on after Buy has returned.
    _purchase.Run([=, this] { return (this->*buy)(); });
}

Task<> UITimeCurrencyPurchasePopupPresenter::BuyForAdvertisementAsync() {
    // IfAlive ties the wait to this component, whose fields are used afterwards; the popup may
    // well be closed while an advertisement runs.
    const AdResult watched = co_await IfAlive(*this, _adService->LoadAndShowAdAsync(AdPlacementId::TimeCurrency));
    // An advertisement that ends without a reward buys nothing. Its context id goes along with the
    // request.
    if (watched.IsRewarded) co_await BuyAsync(TimeCurrencyPayKind::Advertisement, watched.AdContextId);
}

Task<> UITimeCurrencyPurchasePopupPresenter::BuyForCrystalsAsync() {
    const Crystal price = (*_timeCurrencyTable)[_timeCurrencyType].Recharge.Crystal.Price;
    // Stops before any request when crystals are short; the check has then already told the
    // player.
    if (_notEnoughOpener->CheckAndAlertNotEnoughCrystal(price)) co_return;
    co_await BuyAsync(TimeCurrencyPayKind::Crystal, {});
}

Task<> UITimeCurrencyPurchasePopupPresenter::BuyAsync(TimeCurrencyPayKind payKind,
                                                      std::optional<std::string> adContextId) {
    // Waits for the commit and not just for the answer, so the record holds the new count when the
    // button is reloaded below.
    const auto [answer, commits] = co_await IfAlive(
        *this, CommitAsync(*_transactor,
                           _timeCurrencyApi->BuyTimeCurrencyAsync(payKind, _timeCurrencyType, std::move(adContextId))));
    const bool isForCrystals = payKind == TimeCurrencyPayKind::Crystal;
    // The gain starts from the image on the side that was used.
    const RectTransform& image = isForCrystals ? *_crystalCurrencyImage : *_adCurrencyImage;
    for (const auto& commit : commits) {
        // A purchase may commit results of other kinds too. The cast gives null for them, and they
        // show no gain here.
        const auto* gain = dynamic_cast<const UpdateTimeCurrencyCommitResult*>(commit.get());
        // Not awaited, so the button is reloaded without waiting for the effect to end.
        if (gain) _gainFlow->RunAsync(gain->ToRewardPair(), XY(image.Position()));
    }
    (isForCrystals ? _crystalRewardPurchaseButton : _adRewardPurchaseButton)->LoadContents(payKind, _timeCurrencyType);
}

void UITimeCurrencyPurchasePopupPresenter::Describe(ComponentRecord<UITimeCurrencyPurchasePopupPresenter>& record) {
    using Self = UITimeCurrencyPurchasePopupPresenter;
    record.Fields<&Self::_titleText, &Self::_showTopCurrencyListBehaviour, &Self::_adCurrencyImage,
                  &Self::_crystalCurrencyImage, &Self::_adRewardCountText, &Self::_crystalRewardCountText,
                  &Self::_adRewardPurchaseButton, &Self::_crystalRewardPurchaseButton>();
    record.Operations<&Self::HandleOnClickAdPurchaseButton, &Self::HandleOnClickCrystalPurchaseButton>();
    record.Injects<&Self::_timeCurrencyTable, &Self::_timeCurrencyRecord, &Self::_textRepo, &Self::_adService,
                   &Self::_notEnoughOpener, &Self::_timeCurrencyApi, &Self::_transactor, &Self::_gainFlow,
                   &Self::_alert>();
}

}
