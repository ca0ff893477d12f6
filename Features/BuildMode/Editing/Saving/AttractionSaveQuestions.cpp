/*
 * Asks the player how an attraction is to be saved and tells him when that fails. Questions are
 * popups opened through the shared BuildModeQuestions, and their answers go back to the caller,
 * which acts on them; short notices go through the alert instead. GainOf works out the amount that
 * AskPublishAsync is then given to show. Only the notice about an ended membership leads on by
 * itself, to the guide for getting one.
 */
#include "Features/BuildMode/Editing/Saving/AttractionSaveQuestions.h"

#include "Data/Tables/Blocks/BlockPiecePriceTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Data/Tables/Shops/MembershipTables.h"
#include "Data/Texts/Keys/BuildModeTextKeys.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Features/BuildMode/Editing/Session/BuildModeQuestions.h"
#include "Framework/Assets/GlobalAssetCatalogs.h"
#include "Framework/System/IAlert.h"
#include "Game/Openers/Shops.h"
#include "Game/Popups/CommonPopupPurchases.h"

namespace Nimb::Game {

using Framework::CommonPopupButtonType;
using Framework::CommonPopupResult;
using Keys = BuildModeTextKeys;

// Adds up the block piece prices of the whole structure first and exchanges the sum once, so any
// rounding in the exchange would apply to the total and not to each block.
GreenEssence AttractionSaveQuestions::GainOf(const StructureModel& structure) const {
    return _exchange.ExchangeBlockPieceToGreenEssence(_prices.Sum(structure));
}

Task<CommonPopupResult> AttractionSaveQuestions::AskPublishAsync(GreenEssence gain, bool mustPublish) {
    const CommonPopupBuilder builder = _questions.Open(Keys::PublishAttractionTitle);
    builder.ShowDescription(Keys::PublishAttractionDesc);
    ShowPrice(builder, RewardPair(gain));
    // The colour catalog is optional. Without it the notice gets no colour of its own.
    ShowPriceNotice(builder, Keys::PublishAttractionGainGreenEssenceNoti,
                    _colors ? std::optional(_colors->PublishAttractionGainGreenEssenceNotiColor) : std::nullopt);
    // There is no second button when the attraction must be published. The yes or no of this popup
    // is mapped to Action1 or Cancel, so the caller can read the result the same way in both
    // cases.
    if (mustPublish) {
        const bool isWanted =
            co_await builder.ShowButtonWithType(Keys::PublishAttractionYes, CommonPopupButtonType::Action1).WaitAsync();
        co_return isWanted ? CommonPopupResult::Action1 : CommonPopupResult::Cancel;
    }
    co_return co_await builder
        .ShowDoubleButtonWithTypes(Keys::PublishAttractionYes, CommonPopupButtonType::Action1,
                                   Keys::PublishAttractionNo, CommonPopupButtonType::Normal)
        .WaitWithCancelAsync();
}

Task<CommonPopupResult> AttractionSaveQuestions::AskSaveBeforeExitAsync() {
    return _questions.Open(Keys::RevertAndCloseTitle)
        .ShowDescription(Keys::RevertAndCloseDesc)
        .ShowDoubleButtonWithTypes(Keys::RevertAndCloseYes, CommonPopupButtonType::Action1, Keys::RevertAndCloseNo,
                                   CommonPopupButtonType::Normal)
        .WaitWithCancelAsync();
}

Task<> AttractionSaveQuestions::TellMembershipExpiredAsync() {
    const bool isWanted = co_await _questions.Open(Keys::FailedToSaveTitle)
                              .ShowDescription(Keys::FailedToSaveDueToMembershipExpiredDesc)
                              .ShowActionButton(NotEnoughTextKeys::GoToCashShop)
                              .WaitAsync();
    // Not awaited, so the caller is not held up until the guide has finished.
    if (isWanted) GoToMembershipAsync();
}

void AttractionSaveQuestions::TellNotSaved() { _alert.Pop(Keys::FailedToSaveTitle); }

Task<> AttractionSaveQuestions::GoToMembershipAsync() {
    const bool isThere = co_await _guides.TryExecuteAsync(_membership.MembershipBlockAcquisitionGuide);
    // Without this the button would seem to do nothing when the guide cannot be carried out.
    if (!isThere) _alert.Pop(MembershipTextKeys::MembershipPackageNotAvailable);
}

}
