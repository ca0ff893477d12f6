/*
 * Holds the blocks of one category and fills a cell for each index the list asks for. LoadContents
 * stores the blocks and Show sets the look; GetCell later turns an index into a block, and
 * BorrowCell fills the cell for it. One kind of category has keys only, the other also amounts
 * and, if wanted, a first row for mannequins. Contents must be loaded before cells are asked for.
 */
#include "Game/Previews/Lists/BlockCategories.h"

#include "Game/Previews/Blocks/UIBlockItemCell.h"
#include "Game/Previews/Lists/BlockListCellClickActionBehaviour.h"
#include "Game/Rules/Collections/BlockUnlockedChecker.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIBlockKeyCategoryPresenter> registeredUIBlockKeyCategoryPresenter;
const RegisterComponent<UIBlockKeyAndAmountCategoryPresenter> registeredUIBlockKeyAndAmountCategoryPresenter;
}

void UIBlockCategoryPresenter::Show(BlockCategoryKind kind, LockedBlocks lockedBlocks) {
    _lockedBlocks = lockedBlocks;
    // The number of the kind is the number of the state, so the order of BlockCategoryKind must
    // match the states of the controller.
    _simpleFSMController->SetStateWithoutTransition(static_cast<int>(kind));
}

SceneObject& UIBlockCategoryPresenter::BorrowCell(RowCellProvider& rowCellProvider, BlockKey block,
                                                  const BlockCellContents& contents) const {
    SceneObject& cell = rowCellProvider.Borrow(*_cellTemplate);
    cell.GetComponent<UIBlockItemCell>()->LoadContents(block, contents);
    // The click behaviour reports this key, so it must be set together with the contents, or a tap
    // would tell of another block.
    cell.GetComponent<BlockListCellClickActionBehaviour>()->BlockKey = block;
    const bool isPale = _lockedBlocks == LockedBlocks::ArePale && _blockUnlockedChecker->IsLocked(block);
    // Written for unlocked blocks as well, so that a cell which was pale before does not stay so.
    cell.GetComponent<CanvasGroup>()->Alpha = isPale ? _lockedAlpha : 1;
    return cell;
}

void UIBlockCategoryPresenter::Describe(ComponentRecord<UIBlockCategoryPresenter>& record) {
    using Self = UIBlockCategoryPresenter;
    record.Extends<CategoryPresenter>();
    record.Fields<&Self::_simpleFSMController, &Self::_cellTemplate, &Self::_lockedAlpha>();
    record.Injects<&Self::_blockUnlockedChecker>();
}

void UIBlockKeyCategoryPresenter::LoadContents(std::vector<BlockKey> blocks, BlockCategoryKind kind,
                                               LockedBlocks lockedBlocks) {
    _blockKeys = std::move(blocks);
    Show(kind, lockedBlocks);
}

SceneObject& UIBlockKeyCategoryPresenter::GetCell(RowCellProvider& rowCellProvider, int index) {
    // The index is not checked and must lie below ItemCount.
    return BorrowCell(rowCellProvider, _blockKeys[static_cast<std::size_t>(index)], {.HidePrice = true});
}

void UIBlockKeyCategoryPresenter::Describe(ComponentRecord<UIBlockKeyCategoryPresenter>& record) {
    record.Extends<UIBlockCategoryPresenter>();
}

void UIBlockKeyAndAmountCategoryPresenter::LoadContents(std::vector<BlockKeyAndAmount> blocks, BlockCategoryKind kind,
                                                        LockedBlocks lockedBlocks) {
    _blockKeyAndAmounts = std::move(blocks);
    // Otherwise the mannequin row of an earlier load would remain and shift all blocks by one row.
    _mannequinBlocks.reset();
    Show(kind, lockedBlocks);
}

void UIBlockKeyAndAmountCategoryPresenter::LoadContents(std::vector<BlockKeyAndAmount> blocks,
                                                        const BlockKeyAndAmount& mannequins,
                                                        LockedBlocks lockedBlocks) {
    LoadContents(std::move(blocks), BlockCategoryKind::Special, lockedBlocks);
    // Must follow the call above, which resets the mannequins.
    _mannequinBlocks = mannequins;
}

std::optional<BlockKeyAndAmount> UIBlockKeyAndAmountCategoryPresenter::GetItemAtIndex(int index) const {
    // With 5 columns and mannequins, index 2 is the mannequins, 0, 1, 3 and 4 are empty, and index
    // 5 is the first block. Without mannequins the row size is 0 and index and place are the same.
    const int place = index - MannequinRowSize();
    if (place >= 0) return _blockKeyAndAmounts[static_cast<std::size_t>(place)];
    return index == ColumnCount() / 2 ? _mannequinBlocks : std::nullopt;
}

SceneObject& UIBlockKeyAndAmountCategoryPresenter::GetCell(RowCellProvider& rowCellProvider, int index) {
    const std::optional<BlockKeyAndAmount> item = GetItemAtIndex(index);
    // The places beside the mannequins still need an object, as every index must return a cell.
    if (!item) return rowCellProvider.Borrow(*_emptyTemplate);
    return BorrowCell(rowCellProvider, item->Key, {.HidePrice = true, .Amount = item->Amount, .ForceShowAmount = true});
}

void UIBlockKeyAndAmountCategoryPresenter::Describe(ComponentRecord<UIBlockKeyAndAmountCategoryPresenter>& record) {
    record.Extends<UIBlockCategoryPresenter>();
    record.Fields<&UIBlockKeyAndAmountCategoryPresenter::_emptyTemplate>();
}

}
