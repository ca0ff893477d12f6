/*
 * Fills the cell of one block: item info, amount, mark for new ones, and a look chosen by grade.
 * The block's detail row supplies both grade and name. The fields of a second, simpler cell type
 * are described here as well.
 */
#include "Game/Flows/Rewards/UIBlockUnlockCellPresenter.h"

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Elements/Badges.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Framework/Widgets/Previews/UIContentsLoaderBlockMesh.h"

namespace Nimb::Game {

namespace {

// The number is a state index, so the controller's states must keep this order. B and C share one
// look, and a grade not listed throws.
int FrameOf(BlockGrade grade) {
    switch (grade) {
        case BlockGrade::S: return 0;
        case BlockGrade::A: return 1;
        case BlockGrade::B:
        case BlockGrade::C: return 2;
        case BlockGrade::Normal: return 3;
        default: throw ArgumentOutOfRangeException("grade");
    }
}

}

void UIBlockUnlockCellPresenter::LoadContents(BlockKey blockKey, int amount, bool showNewDot) {
    _itemInfo->LoadContents(blockKey);
    // With 0 or less the amount is left as it is, not cleared, which matters if a cell is loaded
    // again.
    if (amount > 0) _itemInfo->SetAmount(amount);
    _newDot->SetActive(showNewDot);
    const BlockDetailInfo& info = (*_blockDetailTable)[blockKey];
    _simpleFSMController->SetStateWithoutTransition(FrameOf(info.Grade));
    // The badge and the name may be left unset in a layout; the other elements are used unchecked
    // and must be there.
    if (_gradeBadge) _gradeBadge->LoadContent(info.Grade);
    if (_nameText) _nameText->Text = (*_textRepo)[info.Name];
}

void UIBlockUnlockCellPresenter::UseRotation(bool useRotation) { _blockIcon->UseRotation(useRotation); }

void UIBlockUnlockCellPresenter::Describe(ComponentRecord<UIBlockUnlockCellPresenter>& record) {
    using Self = UIBlockUnlockCellPresenter;
    record.Fields<&Self::_itemInfo, &Self::_simpleFSMController, &Self::_newDot, &Self::_nameText, &Self::_gradeBadge,
                  &Self::_blockIcon>();
    record.Injects<&Self::_textRepo, &Self::_blockDetailTable>();
}

void UIUnlockCell::Describe(ComponentRecord<UIUnlockCell>& record) {
    using Self = UIUnlockCell;
    record.Fields<&Self::_imageAsync, &Self::_newBadge>();
}

namespace {
const RegisterComponent<UIBlockUnlockCellPresenter> registeredUIBlockUnlockCellPresenter;
const RegisterComponent<UIUnlockCell> registeredUIUnlockCell;
}

}
