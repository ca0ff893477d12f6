/*
 * Fills one row of the gift list with a kind of block: its two progress bars, its numbers and the
 * state that tells whether a gift can be sent. LoadContents may run again and again on the same
 * cell and then replaces what it showed, while the callbacks from Init stay. The cell sends
 * nothing itself; a click only goes to a callback.
 */
#include "Features/Profiles/Visits/Gifts/UISendSpecialBlockGiftCellPresenter.h"

#include <fmt/format.h>

#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"

namespace Nimb::Game {

void UISendSpecialBlockGiftCellPresenter::Init(Action onClickCell, Action onClickBlock, Action onClickSendButton) {
    _onClickCell = std::move(onClickCell);
    _onClickBlock = std::move(onClickBlock);
    _onClickSendButton = std::move(onClickSendButton);
}

UISendSpecialBlockGiftCellPresenter::State UISendSpecialBlockGiftCellPresenter::StateOf(
    const SomeoneVillageAttractionAltBlockInfo& info, int ownedAmount, bool canSendGift) {
    // Gifts that wait don't make a kind complete: 3 filled and 2 given of 5 is NotSendable, and it
    // takes 5 filled to be Complete.
    if (info.FillComplete()) return State::Complete;
    return canSendGift && ownedAmount > 0 && !info.ReceiveComplete() ? State::Sendable : State::NotSendable;
}

void UISendSpecialBlockGiftCellPresenter::LoadContents(const SomeoneVillageAttractionAltBlockInfo& info,
                                                       int ownedAmount, bool canSendGift, bool isSelected) {
    _blockKey = info.BlockKey;
    _canSendGift = canSendGift;
    SetSelect(isSelected);
    _blockInfo->LoadContents(info.BlockKey);
    const int total = info.TotalSpecialAndAltBlockAmount;
    // With 2 filled and 2 given of 5 the bars show 0.8 and 0.4 and the text 4/5; with 4 and 3 the
    // sum of 7 is cut to 5.
    const int covered = std::min(info.FilledAmount + info.GiftAmount, total);
    // The divisor is at least 1, since a total of 0 would divide 0 by 0.
    const auto share = [&](int amount) { return static_cast<float>(amount) / static_cast<float>(std::max(total, 1)); };
    _coveredProgressBar->FillAmount = share(covered);
    _filledProgressBar->FillAmount = share(info.FilledAmount);
    _progressText->Text = fmt::format("{}/{}", covered, total);
    _ownedAmountText->Text = std::to_string(ownedAmount);
    const State state = StateOf(info, ownedAmount, canSendGift);
    _stateController->SetStateWithoutTransition(static_cast<int>(state));
    // Sendable needs an owned block, so this marks any kind that isn't complete and of which the
    // player has none.
    _redDot->SetActive(state == State::NotSendable && ownedAmount == 0);
}

const RectTransform& UISendSpecialBlockGiftCellPresenter::ProgressBarRT() const {
    return _coveredProgressBar->Owner().GetRectTransform();
}

void UISendSpecialBlockGiftCellPresenter::Describe(ComponentRecord<UISendSpecialBlockGiftCellPresenter>& record) {
    using Self = UISendSpecialBlockGiftCellPresenter;
    record.Fields<&Self::_blockInfo, &Self::_selectionMark, &Self::_redDot, &Self::_coveredProgressBar,
                  &Self::_filledProgressBar, &Self::_progressText, &Self::_ownedAmountText, &Self::_stateController>();
    record.Operations<&Self::HandleOnClickCell, &Self::HandleOnClickBlock, &Self::HandleOnClickSend>();
}

namespace {
const RegisterComponent<UISendSpecialBlockGiftCellPresenter> registeredUISendSpecialBlockGiftCellPresenter;
}

}
