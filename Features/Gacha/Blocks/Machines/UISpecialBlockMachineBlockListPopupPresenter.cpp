/*
 * Builds the list of blocks that a pool may give, with one category for each grade found in it.
 * The popup groups the pool's rows by grade, copies the category template for each group and hands
 * the categories to the list; their cells are then got by index through GetCell. A tap travels
 * back from the cell, through the handler it was given, to the popup, which opens the details with
 * all the blocks and the place of the tapped one.
 */
#include "Features/Gacha/Blocks/Machines/UISpecialBlockMachineBlockListPopupPresenter.h"

#include <algorithm>
#include <map>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Gacha/SpecialBlockGachaTables.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Flows/Rewards/UIBlockUnlockCellPresenter.h"
#include "Game/Openers/Details.h"
#include "Game/Previews/Lists/UICategoryListPresenter.h"
#include "Model/Records/Blocks/BlockUnlockInfoRecord.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UISpecialBlockMachineBlockCategoryBlockCellPresenter>
    registeredUISpecialBlockMachineBlockCategoryBlockCellPresenter;
const RegisterComponent<UISpecialBlockMachineBlockUICategoryPresenter>
    registeredUISpecialBlockMachineBlockUICategoryPresenter;
const RegisterComponent<UISpecialBlockMachineBlockListPopupPresenter>
    registeredUISpecialBlockMachineBlockListPopupPresenter;

}

void UISpecialBlockMachineBlockCategoryBlockCellPresenter::Initialize(std::function<void(BlockKey)> handler) {
    _handler = std::move(handler);
    Injected = true;
}

void UISpecialBlockMachineBlockCategoryBlockCellPresenter::LoadContents(const BlockKeyAndAmount& block) {
    _blockKey = block.Key;
    _blockCell->LoadContents(block.Key, block.Amount, false);
    _ownedMark->SetActive(_unlocked->IsUnlocked(block.Key));
}

void UISpecialBlockMachineBlockCategoryBlockCellPresenter::Describe(
    ComponentRecord<UISpecialBlockMachineBlockCategoryBlockCellPresenter>& record) {
    using Self = UISpecialBlockMachineBlockCategoryBlockCellPresenter;
    record.Fields<&Self::_blockCell, &Self::_ownedMark>();
    record.Injects<&Self::_unlocked>();
    record.Operations<&Self::HandleOnClickShowDetail>();
}

SceneObject& UISpecialBlockMachineBlockUICategoryPresenter::GetCell(RowCellProvider& rowCellProvider, int index) {
    SceneObject& object = rowCellProvider.Borrow(*_cellTemplate);
    auto& cell = *object.GetComponent<UISpecialBlockMachineBlockCategoryBlockCellPresenter>();
    // A borrowed cell may have been used before. Its handler is set just once, as it doesn't
    // depend on the block, while the contents must be loaded each time. SetOnClickHandler has to
    // come before this, because the cell takes the handler as it stands now.
    if (!cell.Injected) cell.Initialize(_onClickCellHandler);
    cell.LoadContents(BlockKeyAndAmounts.at(static_cast<std::size_t>(index)));
    return object;
}

void UISpecialBlockMachineBlockUICategoryPresenter::ApplyBlockGradeBG(BlockGrade grade) const {
    // States count from 0 and grades from 1, so a grade of value 3 picks state 2.
    _gradeStates->SetStateWithoutTransition(static_cast<int>(grade) - 1);
    _gradeText->Text = TextRepoUtils::Format(*_textRepo, CommonTextKeys::FormatBlockGrade, EnumName(grade));
}

void UISpecialBlockMachineBlockUICategoryPresenter::Describe(
    ComponentRecord<UISpecialBlockMachineBlockUICategoryPresenter>& record) {
    using Self = UISpecialBlockMachineBlockUICategoryPresenter;
    record.Extends<CategoryPresenter>();
    record.Fields<&Self::_gradeStates, &Self::_gradeText, &Self::_cellTemplate>();
    record.Injects<&Self::_textRepo>();
}

void UISpecialBlockMachineBlockListPopupPresenter::LoadContents(SpecialBlockGachaPoolKey pool) {
    _categoryTemplate->Owner().SetActive(false);
    // A map keeps its keys in ascending order, so the categories follow the values of BlockGrade,
    // whatever the order of the pool's rows. A grade without blocks gets no entry and so no
    // category.
    std::map<BlockGrade, std::vector<BlockKeyAndAmount>> grades;
    for (const SpecialBlockGachaPoolInfo& row : (*_pools)[pool]) {
        grades[(*_blocks)[row.BlockKey].Grade].emplace_back(row.BlockKey, row.Count);
    }
    std::vector<CategoryPresenter*> categories;
    for (auto& [grade, blocks] : grades) categories.push_back(&AddCategory(grade, std::move(blocks)));
    _categoryList->LoadContents(categories, *_container);
}

UISpecialBlockMachineBlockUICategoryPresenter& UISpecialBlockMachineBlockListPopupPresenter::AddCategory(
    BlockGrade grade, std::vector<BlockKeyAndAmount> blocks) {
    // The sort is not stable, so the key decides between blocks with an equal SortBy; otherwise
    // their order could be anything.
    std::ranges::sort(blocks, {}, [this](const BlockKeyAndAmount& block) {
        return std::pair((*_blocks)[block.Key].SortBy, block.Key);
    });
    // Filled after the sort, so that it has the order of the cells, and before blocks is moved
    // into the category below.
    for (const BlockKeyAndAmount& block : blocks) _allBlocks.push_back(block.Key);
    auto& category =
        Templates::Instantiate(*_categoryTemplate, _categoryTemplate->GetTransform().Parent(), *_container);
    category.Owner().SetActive(true);
    category.BlockKeyAndAmounts = std::move(blocks);
    category.ApplyBlockGradeBG(grade);
    category.SetOnClickHandler([this](BlockKey block) { HandleOnBlockClick(block); });
    return category;
}

void UISpecialBlockMachineBlockListPopupPresenter::HandleOnBlockClick(BlockKey block) {
    // Places run on across the categories: with two blocks in the first and three in the second,
    // the last one has place 4. A block that stands there twice gives its first place.
    const auto place = std::ranges::find(_allBlocks, block) - _allBlocks.begin();
    _blockDetailPopupOpener->OpenForSaleProductAsync(_allBlocks, static_cast<int>(place));
}

void UISpecialBlockMachineBlockListPopupPresenter::Describe(
    ComponentRecord<UISpecialBlockMachineBlockListPopupPresenter>& record) {
    using Self = UISpecialBlockMachineBlockListPopupPresenter;
    record.Fields<&Self::_categoryList, &Self::_categoryTemplate>();
    record.Injects<&Self::_pools, &Self::_blocks, &Self::_blockDetailPopupOpener, &Self::_container>();
}

}
