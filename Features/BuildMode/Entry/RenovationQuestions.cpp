/*
 * Decides by popups whether the player stays, places Pipos or renovates. AskAsync settles the
 * cases that need no payment and leaves a running attraction to AskToBeginAsync, which goes
 * through replacement blocks, the signature building and the price in that order. A refusal at one
 * step ends the chain. The wallet and the items are only checked here, and nothing is deducted
 * from them.
 */
#include "Features/BuildMode/Entry/RenovationQuestions.h"

#include "Base/Types/Value.h"
#include "Data/Tables/Blocks/BlockPiecePriceTable.h"
#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Data/Texts/Keys/BuildModeTextKeys.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Framework/System/IAlert.h"
#include "Framework/Widgets/Currencies/TopCurrencyListOpener.h"
#include "Game/Flows/Prompts/CommonPopupBuilderExtension.h"
#include "Game/Openers/BuildMode.h"
#include "Game/Openers/INotEnoughOpener.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Game/Popups/CommonPopupPurchases.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/PipoMannequinRecords.h"
#include "Network/World/AttractionInfoRepo.h"

namespace Nimb::Game {

using Framework::CommonPopupButtonType;
using Keys = BuildModeTextKeys;

Task<RenovationWish> RenovationQuestions::AskAsync(std::shared_ptr<SegmentRecord> segmentRecord) {
    const PipoMannequinRecord* mannequins = _player.Mannequins.TryGetValue(segmentRecord->Guid);
    // Comes before the checks of the state, so an attraction with mannequins gets this question
    // even while it is under renovation. Without a Pipo starter the question is skipped, since its
    // answer could not be carried out.
    if (_pipoPlacement && mannequins && !mannequins->Placements.empty()) {
        const bool isWanted = co_await _popups.Open(Keys::RenovateWithMannequinTitle)
                                  .ShowDescription(Keys::RenovateWithMannequinDesc)
                                  .ShowActionButtonWithClose(Keys::RenovateWithMannequinOK, TermTextKeys::Cancel)
                                  .WaitAsync();
        co_return isWanted ? RenovationWish::PlacePipos : RenovationWish::Stay;
    }
    // The renovation has begun, so the player goes on without a popup or a price.
    if (segmentRecord->State == SegmentState::UnderRenovation) co_return RenovationWish::Renovate;
    if (!segmentRecord->IsRunning()) ThrowOutOfRange("state", static_cast<int>(segmentRecord->State));
    co_return co_await AskToBeginAsync(segmentRecord) ? RenovationWish::Renovate : RenovationWish::Stay;
}

Task<bool> RenovationQuestions::AskToBeginAsync(std::shared_ptr<SegmentRecord> segmentRecord) {
    // Awaited before the first popup of this method. The result may be null, which counts below as
    // not being the origin maker and brings up the warning.
    const auto info = co_await _infos.GetAsync(segmentRecord->Guid);
    // The popup only informs and is not awaited: the answer is false at once, while the popup may
    // still be open.
    if (_replacements.HasAltBlock(segmentRecord->Structure)) {
        _popups.Open(Keys::DisableRenovateByContainAltBlockTitle)
            .ShowDescription(Keys::DisableRenovateByContainAltBlockDesc)
            .ShowCloseButton(Keys::DisableRenovateByContainAltBlockButton);
        co_return false;
    }
    const auto signature = _player.Segments.Signature();
    // The signature building needs two consents, this one and the usual one after it.
    if (signature && signature->Guid == segmentRecord->Guid) {
        if (!co_await ConfirmSignatureRenovationAsync()) co_return false;
    }
    co_return co_await ConfirmRenovationAsync(segmentRecord->Structure.value_or(StructureModel()),
                                              info && info->IsOriginMaker(_player.User.Mid));
}

Task<bool> RenovationQuestions::ConfirmSignatureRenovationAsync() {
    return _popups.Open(Keys::RenovateSignatureSegmentTitle)
        .ShowDescription(Keys::RenovateSignatureSegmentDesc)
        .ShowActionButton(Keys::RenovateSignatureSegmentButton)
        .WaitAsync();
}

// Takes the first kind of permit of which the player has the required count, in the order of the
// table. With a count of 1 and one permit of key 5 the price is one of key 5; with no permit it is
// CrystalPrice.
Price RenovationQuestions::FindPrice() const {
    const int count = _prices.Renovation.RequiredFunctionalItemCount;
    for (const FunctionalItemKey permit : _prices.Items.GetItemKeys(FunctionalDefinitionGroup::RenovationPermit)) {
        if (_player.Items.CheckAmount(permit, count)) return {permit, count};
    }
    return _prices.Renovation.CrystalPrice;
}

Task<bool> RenovationQuestions::ConfirmRenovationAsync(StructureModel structure, bool userIsOriginMaker) {
    // The essence follows from the blocks: one block worth 8 pieces at a rate of 0.5 costs 4
    // essence. It is due in addition to the permit or the crystals.
    const GreenEssence essence = _prices.Exchange.ExchangeBlockPieceToGreenEssence(_prices.Blocks.Sum(structure));
    const Price price = FindPrice();
    const Crystal crystals = price.ToCrystal();
    // Affects only how the button is shown. Whether the crystals suffice is decided after the
    // popup has closed.
    const bool isEnough = WalletRecordUtils::CheckPrice(_player.Wallet, crystals);

    const CommonPopupBuilder popup = _popups.OpenLarge(Keys::StartRenovationTitle);
    popup.ShowDescription(Keys::StartRenovationDesc);
    if (!userIsOriginMaker) popup.ShowWarning(AttractionTextKeys::AlertRenovationWithoutBlueprintCreation);
    CommonPopupBuilderExtension::ShowItem(popup, ItemCurrencyType::GreenEssence,
                                          static_cast<int>(_player.Wallet.GreenEssence.Total().GetValue()),
                                          static_cast<int>(essence.GetValue()), _container);
    // Anything but crystals in the price means that FindPrice has found a permit.
    const bool isPermitted = price.Type != ItemKey(ItemCurrencyType::Crystal);
    const auto payment = isPermitted ? UICurrencyType::RenovationPermit : UICurrencyType::Crystal;
    ShowTopCurrencyList(popup, _currencies, UICurrencyType::GreenEssence | payment, Alignment::UpperRight);

    // Shared between this coroutine and the button callback, which both need the same flag. It
    // stays false if the popup is closed without a successful tap.
    const auto isBought = std::make_shared<bool>(false);
    // Essence is checked anew at each tap. With too little the popup stays open and the player may
    // tap again; with enough the popup closes, which lets the wait below end.
    const auto buy = [this, popup, essence, isBought] {
        *isBought = WalletRecordUtils::CheckPrice(_player.Wallet, essence);
        *isBought ? popup.Popup().ClosePopup() : _alert.Pop(Keys::AlertNotEnoughGreenEssenceForRenovation);
    };
    co_await ShowBuyButton(popup, {.Text = Keys::StartRenovationButton,
                                   .Price = price,
                                   .IsEnough = isEnough ? Framework::Affordable::Yes : Framework::Affordable::No})
        .WaitAsync(buy);
    // The order matters: the crystal check can show an alert of its own, so it runs only after a
    // successful tap and not when a permit pays. It returns true when crystals are missing, hence
    // the negation.
    co_return *isBought && (isPermitted || !_notEnough.CheckAndAlertNotEnoughCrystal(crystals));
}

}
