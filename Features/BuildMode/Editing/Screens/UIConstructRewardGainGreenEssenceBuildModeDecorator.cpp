/*
 * Shows what the building is worth in block pieces, as two kinds of reward, while it is edited.
 * The worth of the saved structure is the base, and each new bill is added to that base. The sum
 * waits in an optional until OnUpdate passes it to both presenters. A save moves the base.
 */
#include "Features/BuildMode/Editing/Screens/UIConstructRewardGainGreenEssenceBuildModeDecorator.h"

#include "Data/Tables/Blocks/BlockPiecePriceTable.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BuildMode/Editing/Session/IBlockPurchaseContext.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Game/Previews/Rewards/UIConstructRewardGainGreenEssencePresenter.h"
#include "Game/Previews/Rewards/UIConstructRewardGainVeskMasterExpPresenter.h"
#include "Model/Records/Buildings/SegmentRecord.h"

namespace Nimb::Game {

void UIConstructRewardGainGreenEssenceBuildModeDecorator::OnStart() {
    _initUsedBlockPieceAmount = WorthOfSaved();
    _greenEssencePresenter->LoadContents(_initUsedBlockPieceAmount);
    _veskMasterExpPresenter->LoadContents(_initUsedBlockPieceAmount);
    // A renovation teaches nothing new.
    if (!_segmentRecord || _segmentRecord->State == SegmentState::UnderRenovation) _veskMasterExpPresenter->Hide();
    // The bill is added to the base, not to the last sum. With a base of 100, a bill of 20 gives
    // 120, and a following bill of 30 gives 130, not 150.
    _subscriptions += _purchases->OnUpdateSpentBlockPiece.Subscribe(
        [this](BlockPiece bill) { _changedBlockPieceAmount = _initUsedBlockPieceAmount + bill; });
    _subscriptions += _signalBus->Subscribe<BlockPurchaseClearSignal>([this](const auto&) { HandleSaved(); });
}

BlockPiece UIConstructRewardGainGreenEssenceBuildModeDecorator::WorthOfSaved() const {
    // A plot without a record or without a structure starts from zero.
    return _segmentRecord && _segmentRecord->Structure ? _prices->Sum(*_segmentRecord->Structure) : BlockPiece::Zero;
}

void UIConstructRewardGainGreenEssenceBuildModeDecorator::HandleSaved() {
    // The record is read again here, so the saved structure has to be in it before the signal is
    // fired.
    _initUsedBlockPieceAmount = WorthOfSaved();
    _changedBlockPieceAmount = _initUsedBlockPieceAmount;
}

void UIConstructRewardGainGreenEssenceBuildModeDecorator::OnUpdate() {
    // Takes the sum and leaves the optional empty, so a frame without a change does nothing, and
    // of several sums in one frame only the last is shown.
    const auto worth = std::exchange(_changedBlockPieceAmount, std::nullopt);
    if (!worth) return;
    _greenEssencePresenter->UpdateTotalAmount(*worth);
    _veskMasterExpPresenter->UpdateTotalAmount(*worth);
}

void UIConstructRewardGainGreenEssenceBuildModeDecorator::Describe(
    ComponentRecord<UIConstructRewardGainGreenEssenceBuildModeDecorator>& record) {
    using Self = UIConstructRewardGainGreenEssenceBuildModeDecorator;
    record.Fields<&Self::_greenEssencePresenter, &Self::_veskMasterExpPresenter>();
    record.Injects<&Self::_purchases, &Self::_signalBus, &Self::_prices, &Self::_segmentRecord>();
}

namespace {
const RegisterComponent<UIConstructRewardGainGreenEssenceBuildModeDecorator> registeredConstructRewardDecorator;
}

}
