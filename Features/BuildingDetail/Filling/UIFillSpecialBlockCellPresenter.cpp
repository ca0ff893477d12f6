/*
 * Draws one kind of special block from the counts in FillSpecialBlockContext. LoadContents sets
 * the kind, and UpdateProgress can then be called alone whenever the counts change.
 */
#include "Features/BuildingDetail/Filling/UIFillSpecialBlockCellPresenter.h"

#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"

namespace Nimb::Game {

void UIFillSpecialBlockCellPresenter::LoadContents(Base::BlockKey blockKey, const FillSpecialBlockContext& context) {
    // Set before UpdateProgress, which looks up every count by it.
    _blockKey = blockKey;
    _blockInfo->LoadContents(blockKey);
    UpdateProgress(context);
}

void UIFillSpecialBlockCellPresenter::UpdateProgress(const FillSpecialBlockContext& context) {
    const int filled = context.GetFilledCount(_blockKey), max = context.GetMaxCount(_blockKey);
    // Help is part of the filled count. With 5 of 8 filled, 2 of them by help, own is 3: the bars
    // stand at 0.375 and 0.625, and the text says "5/8". As max divides, the kind must occur in
    // the attraction.
    const int own = filled - context.GetFilledByHelpCount(_blockKey);
    _progressBar->FillAmount = static_cast<float>(own) / static_cast<float>(max);
    _progressBarWithHelp->FillAmount = static_cast<float>(filled) / static_cast<float>(max);
    _progressText->Text = std::to_string(filled) + "/" + std::to_string(max);
    _ownedAmountText->Text = std::to_string(context.GetOwnedCount(_blockKey));
    // The enum's value serves as the state's number, so the controller's states have to keep the
    // order of FilledState.
    _stateController->SetStateWithoutTransition(static_cast<int>(context.GetFilledState(_blockKey)));
}

void UIFillSpecialBlockCellPresenter::Describe(ComponentRecord<UIFillSpecialBlockCellPresenter>& record) {
    using Self = UIFillSpecialBlockCellPresenter;
    record.Fields<&Self::_blockInfo, &Self::_selectionMark, &Self::_progressBar, &Self::_progressBarWithHelp,
                  &Self::_progressText, &Self::_ownedAmountText, &Self::_stateController>();
    record.Operations<&Self::HandleOnClickCell, &Self::HandleOnClickBlock, &Self::HandleOnClickFillButton>();
}

namespace {
const RegisterComponent<UIFillSpecialBlockCellPresenter> registeredUIFillSpecialBlockCellPresenter;
}

}
