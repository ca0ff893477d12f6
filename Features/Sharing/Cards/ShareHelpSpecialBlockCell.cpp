/*
 * Fills a cell with the code name, amount, icon and grade of a block, whose details are looked up
 * by its key. Since parts may be missing, one class can serve cells of different make.
 */
#include "Features/Sharing/Cards/ShareHelpSpecialBlockCell.h"

#include "Base/Interface/Texts.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Framework/Widgets/Elements/Badges.h"
#include "Framework/Widgets/Elements/UIElementEnoughText.h"
#include "Framework/Widgets/Previews/UIContentsLoaderBlockMesh.h"

namespace Nimb::Game {

void ShareHelpSpecialBlockCell::LoadContents(BlockKey key, int amount) {
    const BlockDetailInfo& detail = (*_blockDetailTable)[key];
    TrySetText(_codeText, detail.CodeName);
    if (_amount) _amount->LoadContents(amount);
    if (_blockIcon) _blockIcon->LoadContents(detail);
    if (!_blockGrade) return;
    // Set both ways, so an ordinary block also hides a badge that was showing. The grade is loaded
    // only for special blocks.
    _blockGrade->Owner().SetActive(detail.IsSpecialBlock());
    if (detail.IsSpecialBlock()) _blockGrade->LoadContent(detail.Grade);
}

void ShareHelpSpecialBlockCell::Describe(ComponentRecord<ShareHelpSpecialBlockCell>& record) {
    using Self = ShareHelpSpecialBlockCell;
    record.Fields<&Self::_codeText, &Self::_blockIcon, &Self::_amount, &Self::_blockGrade>();
    record.Injects<&Self::_blockDetailTable>();
}

namespace {
const RegisterComponent<ShareHelpSpecialBlockCell> registeredShareHelpSpecialBlockCell;
}

}
