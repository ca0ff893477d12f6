/*
 * Lays out the result of one draw. The Pipos go into a fixed row of slots, the duplicate rewards
 * become one sum of mileage, and a button offers the next draw at its price. The popup answers
 * through a completion source, which is set by a click on retry or by the destruction of the
 * popup, whichever comes first.
 */
#include "Features/Gacha/Pipos/Arrivals/UIPerkPipoGachaResultPopupPresenter.h"

#include "Base/Types/Flags.h"
#include "Data/Tables/Pipos/PerkPipoRichTable.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Features/Gacha/Pipos/Arrivals/UIPerkPipoGachaResultSlotPresenter.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/Widgets/Currencies/ShowTopCurrencyListBehaviour.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Framework/Widgets/Prices/UIPurchaseButtonElement.h"

namespace Nimb::Game {

using Framework::PurchasePriceModel;

void UIPerkPipoGachaResultPopupPresenter::LoadContents(const PerkPipoGachaResultContext& context) {
    const auto& pipos = context.CommitResult().ApplyPipos();
    // A single Pipo goes to the middle: with five slots 5 / 2 gives index 2, the third. Two or
    // more fill the row from index 0.
    const std::size_t first = pipos.size() == 1 ? _slots.size() / 2 : 0;
    for (std::size_t i = 0; i < _slots.size(); ++i) {
        // With one Pipo and first at 2, index 2 alone passes. With three Pipos and first at 0,
        // indices 0 to 2 pass and the last two slots are hidden.
        const bool isShown = i >= first && i - first < pipos.size();
        _slots[i]->Owner().SetActive(isShown);
        if (!isShown) continue;
        // Turns the slot index back into a Pipo index: slot 2 takes pipos[0] when first is 2.
        const auto& [guid, before, after] = pipos[i - first];
        _slots[i]->LoadContents((*_perkPipoRichTable)[guid.PerkKey].Detail, before, after);
    }
    ShowRewards(context.DuplicateRewardGroup);
    ShowRetry(context);
}

void UIPerkPipoGachaResultPopupPresenter::ShowRewards(const RewardGroup& rewards) const {
    // Hidden before the early return, so that without mileage the bare template does not show.
    _rewardTemplate->Owner().SetActive(false);
    // Only this currency is summed; other contents of the group are not shown here.
    const int mileage = rewards.Sum(ItemCurrencyType::CostumeMileage);
    if (mileage <= 0) return;
    auto& reward = Templates::Instantiate(*_rewardTemplate, _duplicateRewardRoot.Get(), *_container);
    // The template was switched off above, so the copy is switched on explicitly.
    reward.Owner().SetActive(true);
    reward.LoadContents(ItemKey(ItemCurrencyType::CostumeMileage), mileage);
}

void UIPerkPipoGachaResultPopupPresenter::ShowRetry(const PerkPipoGachaResultContext& context) const {
    const auto price = context.TryGetPurchasePrice();
    // Tests for a price before reading its type; without one the list shows crystals alone.
    const bool isTicket = price && price->Type == PurchasePriceModel::PriceType::FunctionalItem;
    _topCurrencyListBehaviour->UpdateFlag(isTicket ? UICurrencyType::Crystal | UICurrencyType::PerkPipoGachaTicket
                                                   : UICurrencyType::Crystal);
    // No price and a price that cannot be paid both hide the button.
    _purchaseButton->Owner().SetActive(price && price->IsEnough());
    // Everything below reads *price. A button hidden for lack of means is still set up.
    if (!price) return;
    _purchaseButton->ResetAdditionalInfo();
    _purchaseButton->SetUpPrice(
        *price,
        TextRepoUtils::Format(*_textRepo, SpecialBlockGachaMachineTextKeys::FormatPurchaseButtonGachaCountInfo,
                              context.GachaCount),
        Framework::PriceIcon::Shown);
}

// Starts the exit without waiting for it and hands the choice to whoever awaits WaitForResult.
void UIPerkPipoGachaResultPopupPresenter::HandleOnClickRetryGacha() {
    _popupExit->ExitAsync();
    _tcs.TrySetResult(Result::ClickedRetryGacha);
}

void UIPerkPipoGachaResultPopupPresenter::Describe(ComponentRecord<UIPerkPipoGachaResultPopupPresenter>& record) {
    using Self = UIPerkPipoGachaResultPopupPresenter;
    record.Fields<&Self::_slots, &Self::_duplicateRewardRoot, &Self::_rewardTemplate, &Self::_purchaseButton,
                  &Self::_topCurrencyListBehaviour>();
    record.Injects<&Self::_perkPipoRichTable, &Self::_textRepo, &Self::_popupExit, &Self::_container>();
    // Listed because the click comes from outside the class.
    record.Operations<&Self::HandleOnClickRetryGacha>();
}

namespace {
const RegisterComponent<UIPerkPipoGachaResultPopupPresenter> registeredUIPerkPipoGachaResultPopupPresenter;
}

}
