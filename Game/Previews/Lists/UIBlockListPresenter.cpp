/*
 * Splits the blocks of a structure into special and normal ones, sorts each group and hands both
 * to a category list. The keys of both groups are gathered in the order of the list, so that a tap
 * can open the details at the tapped block and let the player page through all of them. The cells
 * find this presenter as their click handler through a container of their own.
 */
#include "Game/Previews/Lists/UIBlockListPresenter.h"

#include "Base/Records/StructureModel.h"
#include "Engine/Objects/ObjectContext.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Game/Openers/Details.h"
#include "Game/Rules/Collections/BlockListSortComparer.h"
#include "Game/Rules/Structures/StructureBlockTypeAnalyzeService.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIBlockListPresenter> registeredUIBlockListPresenter;
}

void UIBlockListPresenter::LoadContents(const StructureModel& structureModel, AltBlocks altBlocks) {
    auto [normal, special] = _structureBlockTypeAnalyzeService->GetBlockInfos(structureModel, altBlocks);
    // Special before normal, as in the list below. Each call appends to the shared keys, so
    // swapping the two would make the paging differ from the screen.
    LoadCategory(*_specialBlockCategoryPresenter, BlockCategoryKind::Special, std::move(special));
    LoadCategory(*_normalBlockCategoryPresenter, BlockCategoryKind::Normal, std::move(normal));
    // The click handler is bound in the container of this new context, not in the injected one it
    // is begun with.
    auto& cells = Owner().AddComponent<ObjectContext>();
    cells.Begin(*_diContainer);
    cells.GetContainer().BindSingle<IBlockListCellClickHandler>(*this);
    _categoryListPresenter->LoadContents({_specialBlockCategoryPresenter.Get(), _normalBlockCategoryPresenter.Get()},
                                         cells.GetContainer());
}

void UIBlockListPresenter::LoadCategory(UIBlockKeyAndAmountCategoryPresenter& category, BlockCategoryKind kind,
                                        std::vector<BlockKeyAndAmount> blocks) {
    // Sorted before the keys are copied, since the category and the paging must share one order.
    std::ranges::sort(blocks, *_blockListSortComparer);
    for (const BlockKeyAndAmount& block : blocks) _totalBlockKeys.push_back(block.Key);
    category.LoadContents(std::move(blocks), kind, LockedBlocks::ArePale);
}

void UIBlockListPresenter::HandleOnClickBlock(BlockKey blockKey) {
    if (!_blockDetailPopupOpener) return _alert->Pop_NotYetImplemented();
    const auto clicked = std::ranges::find(_totalBlockKeys, blockKey);
    // Counted over both groups: with 3 special blocks, the second normal one opens at 4.
    _blockDetailPopupOpener->OpenAsync(_totalBlockKeys, static_cast<int>(clicked - _totalBlockKeys.begin()));
}

void UIBlockListPresenter::Describe(ComponentRecord<UIBlockListPresenter>& record) {
    using Self = UIBlockListPresenter;
    record.Fields<&Self::_categoryListPresenter, &Self::_specialBlockCategoryPresenter,
                  &Self::_normalBlockCategoryPresenter>();
    record.Injects<&Self::_diContainer, &Self::_structureBlockTypeAnalyzeService, &Self::_blockListSortComparer,
                   &Self::_blockDetailPopupOpener, &Self::_alert>();
}

}
