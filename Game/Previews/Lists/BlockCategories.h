#pragma once

#include <optional>
#include <vector>

#include "Base/Records/KeyAndAmount.h"
#include "Game/Previews/Lists/CategoryPresenter.h"

namespace Nimb::Framework {
class SimpleFSMController;
}

namespace Nimb::Game {

struct BlockCellContents;

// Also the look that the category has for them.
enum class BlockCategoryKind { Special, Normal };
// How blocks are shown that the player cannot use yet.
enum class LockedBlocks { ArePale, LookLikeOthers };

// A category of blocks. A tap on one is told by its cell, see BlockListCellClickActionBehaviour.
class UIBlockCategoryPresenter : public CategoryPresenter {
public:
    static void Describe(ComponentRecord<UIBlockCategoryPresenter>& record);

protected:
    void Show(BlockCategoryKind kind, LockedBlocks lockedBlocks);
    SceneObject& BorrowCell(RowCellProvider& rowCellProvider, BlockKey block, const BlockCellContents& contents) const;

private:
    Handle<Framework::SimpleFSMController> _simpleFSMController;
    Handle<SceneObject> _cellTemplate;
    float _lockedAlpha = 0.5f;
    const IBlockUnlockedChecker* _blockUnlockedChecker = nullptr;
    LockedBlocks _lockedBlocks = LockedBlocks::ArePale;
};

class UIBlockKeyCategoryPresenter : public UIBlockCategoryPresenter {
public:
    void LoadContents(std::vector<BlockKey> blocks, BlockCategoryKind kind, LockedBlocks lockedBlocks);

    int ItemCount() const override { return static_cast<int>(_blockKeys.size()); }
    SceneObject& GetCell(RowCellProvider& rowCellProvider, int index) override;
    static void Describe(ComponentRecord<UIBlockKeyCategoryPresenter>& record);

private:
    std::vector<BlockKey> _blockKeys;
};

class UIBlockKeyAndAmountCategoryPresenter : public UIBlockCategoryPresenter {
public:
    void LoadContents(std::vector<BlockKeyAndAmount> blocks, BlockCategoryKind kind, LockedBlocks lockedBlocks);
    // Mannequins come first, in the middle of a row of their own.
    void LoadContents(std::vector<BlockKeyAndAmount> blocks, const BlockKeyAndAmount& mannequins,
                      LockedBlocks lockedBlocks);

    int ItemCount() const override { return MannequinRowSize() + static_cast<int>(_blockKeyAndAmounts.size()); }
    // Nothing beside the mannequins.
    std::optional<BlockKeyAndAmount> GetItemAtIndex(int index) const;
    SceneObject& GetCell(RowCellProvider& rowCellProvider, int index) override;
    static void Describe(ComponentRecord<UIBlockKeyAndAmountCategoryPresenter>& record);

private:
    int MannequinRowSize() const { return _mannequinBlocks ? ColumnCount() : 0; }

    Handle<SceneObject> _emptyTemplate;
    std::vector<BlockKeyAndAmount> _blockKeyAndAmounts;
    std::optional<BlockKeyAndAmount> _mannequinBlocks;
};

}
