/*
 * Fills two categories from one structure and answers the taps on their cells. LoadContents has to
 * come first: it sets up the list that Refresh fills anew, and gathers the keys in which
 * HandleOnClickBlock looks up the tapped one.
 */
#pragma once

#include <vector>

#include "Base/Records/KeyAndAmount.h"
#include "Game/Previews/Lists/BlockCategories.h"
#include "Game/Previews/Lists/BlockListCellClickActionBehaviour.h"
#include "Game/Previews/Lists/UICategoryListPresenter.h"

namespace Nimb::Game {

// The blocks that a building is made of, special ones first. A tap on one tells all about it.
class UIBlockListPresenter : public Component, public IBlockListCellClickHandler {
public:
    // Once.
    void LoadContents(const StructureModel& structureModel, AltBlocks altBlocks);
    void Refresh() { _categoryListPresenter->Refresh(); }
    void HandleOnClickBlock(BlockKey blockKey) override;
    static void Describe(ComponentRecord<UIBlockListPresenter>& record);

private:
    // Appends the keys of the sorted blocks to the shared ones, so the order of the calls decides
    // the order of paging.
    void LoadCategory(UIBlockKeyAndAmountCategoryPresenter& category, BlockCategoryKind kind,
                      std::vector<BlockKeyAndAmount> blocks);

    Handle<UICategoryListPresenter> _categoryListPresenter;
    Handle<UIBlockKeyAndAmountCategoryPresenter> _specialBlockCategoryPresenter;
    Handle<UIBlockKeyAndAmountCategoryPresenter> _normalBlockCategoryPresenter;
    Container* _diContainer = nullptr;
    const StructureBlockTypeAnalyzeService* _structureBlockTypeAnalyzeService = nullptr;
    const BlockListSortComparer* _blockListSortComparer = nullptr;
    // May be absent. A tap then pops an alert instead of the details.
    Optional<IBlockDetailPopupOpener> _blockDetailPopupOpener;
    Framework::Alert* _alert = nullptr;

    // As the player pages through them.
    std::vector<BlockKey> _totalBlockKeys;
};

}
