/*
 * Opens the block detail popup and the block list popup, and fills them once they are there. The
 * detail entry points differ in the display options they hand to ShowAsync, which does the opening
 * and loading for all of them. Only the overload with amounts goes on to wait for the player's
 * result.
 */
#include "Features/Collections/Blocks/BlockPopupOpeners.h"

#include "Base/Records/StructureModel.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Collections/Blocks/UIBlockDetailPopupPresenter.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Previews/Lists/UIBlockListPresenter.h"
#include "Game/Rules/Structures/StructureBlockTypeAnalyzeService.h"

namespace Nimb::Game {

using Args = BlockDetailPresenterArgs;

// The wait is for ShowAsync, which is done once the contents are loaded, so this does not last
// until the popup closes.
Task<> BlockDetailPopupOpener::OpenAsync(std::vector<BlockKey> blocks, int selectedIndex) {
    return WaitForEnd(ShowAsync(std::move(blocks), selectedIndex, Args::BlueprintUsage));
}

Task<> BlockDetailPopupOpener::OpenForSaleProductAsync(std::vector<BlockKey> blocks, int selectedIndex) {
    return WaitForEnd(ShowAsync(std::move(blocks), selectedIndex, Args::SaleProduct));
}

Task<> BlockDetailPopupOpener::OpenBlockCollectionInventoryAsync(std::vector<BlockKey> blocks, int selectedIndex) {
    return WaitForEnd(ShowAsync(std::move(blocks), selectedIndex, Args::BlockCollectionInventory));
}

Task<BlockDetailPopupOpener::Result> BlockDetailPopupOpener::OpenAsync(std::vector<BlockKeyAndAmount> blocks,
                                                                       int selectedIndex) {
    // Keys keep the order of the input, so selectedIndex means the same in both lists. The amounts
    // go into the options and replace the player's own count for special blocks: a block given
    // with amount 3 shows 3, whatever the inventory holds.
    std::vector<BlockKey> keys;
    Dictionary<BlockKey, int> owned;
    for (const BlockKeyAndAmount& block : blocks) {
        keys.push_back(block.Key);
        owned.Set(block.Key, block.Amount);
    }
    const auto* popup =
        co_await ShowAsync(std::move(keys), selectedIndex, Args::CreateBlueprintUsage(std::move(owned)));
    // Ends with MoveAndClose or Closed, whichever the popup sets first.
    co_return co_await popup->WaitForResult();
}

Task<UIBlockDetailPopupPresenter*> BlockDetailPopupOpener::ShowAsync(std::vector<BlockKey> blocks, int selectedIndex,
                                                                     BlockDetailPresenterArgs args) {
    auto* popup = co_await PopupViews::OpenAsync<UIBlockDetailPopupPresenter>(_popupOpener, "UIBlockDetailPopup");
    // Everything was taken by value, since the caller's objects may be gone by the time the popup
    // has opened.
    popup->LoadContents(std::move(blocks), selectedIndex, std::move(args));
    co_return popup;
}

// The structure is copied into ShowAsync here, because the reference may not last through the wait
// for the popup.
Task<> BlockListPopupOpener::OpenAsync(const StructureModel& structure) { return ShowAsync(structure); }

Task<> BlockListPopupOpener::ShowAsync(StructureModel structure) {
    const SceneObject* popup = co_await _popupOpener.OpenAsync("UIBlockListPopup");
    popup->GetComponentInChildren<UIBlockListPresenter>()->LoadContents(structure, AltBlocks::CountAsSpecial);
}

}
