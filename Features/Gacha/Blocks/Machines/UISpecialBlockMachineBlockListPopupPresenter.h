/*
 * Declares the popup with a pool's blocks, its categories by grade and the cells in them. The
 * popup fills a category and gives it a tap handler, the category passes that handler on to its
 * cells, and a cell calls it with its own key.
 */
#pragma once

#include <functional>
#include <vector>

#include "Base/Records/KeyAndAmount.h"
#include "Data/Tables/BlockGrade.h"
#include "Engine/Interface/UIText.h"
#include "Features/Gacha/Fwd.h"
#include "Game/Previews/Lists/CategoryPresenter.h"

namespace Nimb::Framework {
class SimpleFSMController;
}

namespace Nimb::Game {

class UIBlockUnlockCellPresenter;
class UICategoryListPresenter;
struct IBlockDetailPopupOpener;

// A block that a machine may give, and how many at once.
class UISpecialBlockMachineBlockCategoryBlockCellPresenter : public Component {
public:
    // Cells are used again for other blocks.
    bool Injected = false;

    // Must come before the first tap, since an empty std::function throws when it is called.
    void Initialize(std::function<void(BlockKey)> handler);
    void LoadContents(const BlockKeyAndAmount& block);
    void HandleOnClickShowDetail() { _handler(_blockKey); }
    static void Describe(ComponentRecord<UISpecialBlockMachineBlockCategoryBlockCellPresenter>& record);

private:
    Handle<UIBlockUnlockCellPresenter> _blockCell;
    Handle<SceneObject> _ownedMark;
    const BlockUnlockInfoRecord* _unlocked = nullptr;
    // The block shown now. LoadContents changes it when the cell is used again, so a tap reports
    // the current block and not the first one.
    BlockKey _blockKey;
    std::function<void(BlockKey)> _handler;
};

// All of one grade.
class UISpecialBlockMachineBlockUICategoryPresenter : public CategoryPresenter {
public:
    // Set by the popup before the list is loaded, as ItemCount and GetCell both read it. Its order
    // is the order of the cells.
    std::vector<BlockKeyAndAmount> BlockKeyAndAmounts;

    int ItemCount() const override { return static_cast<int>(BlockKeyAndAmounts.size()); }
    // The index runs from 0 to ItemCount() - 1; beyond that the lookup throws.
    SceneObject& GetCell(RowCellProvider& rowCellProvider, int index) override;
    void ApplyBlockGradeBG(BlockGrade grade) const;
    void SetOnClickHandler(std::function<void(BlockKey)> handler) { _onClickCellHandler = std::move(handler); }
    static void Describe(ComponentRecord<UISpecialBlockMachineBlockUICategoryPresenter>& record);

private:
    Handle<Framework::SimpleFSMController> _gradeStates;
    Handle<UIText> _gradeText;
    Handle<SceneObject> _cellTemplate;
    const TextRepo* _textRepo = nullptr;
    // Given to a cell at its first use, so a handler set later doesn't reach the cells that
    // already have one.
    std::function<void(BlockKey)> _onClickCellHandler;
};

// All that a machine may give, the best first. A tap tells more of a block.
class UISpecialBlockMachineBlockListPopupPresenter : public Component {
public:
    void LoadContents(SpecialBlockGachaPoolKey pool);
    void HandleOnBlockClick(BlockKey block);
    static void Describe(ComponentRecord<UISpecialBlockMachineBlockListPopupPresenter>& record);

private:
    UISpecialBlockMachineBlockUICategoryPresenter& AddCategory(BlockGrade grade, std::vector<BlockKeyAndAmount> blocks);

    Handle<UICategoryListPresenter> _categoryList;
    Handle<UISpecialBlockMachineBlockUICategoryPresenter> _categoryTemplate;
    const SpecialBlockGachaPoolTable* _pools = nullptr;
    const BlockDetailTable* _blocks = nullptr;
    IBlockDetailPopupOpener* _blockDetailPopupOpener = nullptr;
    Container* _container = nullptr;
    // As they stand there.
    std::vector<BlockKey> _allBlocks;
};

}
