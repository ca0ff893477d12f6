/*
 * Puts cells for blocks and items into a common popup that is already being built. Each public
 * function turns its arguments into small fill functions, one for each cell, and passes them on
 * with the address of the cell's template. A coroutine then loads the template, copies it once for
 * each fill function and lets that function load the contents. The caller gets its builder back
 * before any of this has to be finished.
 */
#include "Game/Flows/Prompts/CommonPopupBuilderExtension.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"

namespace Nimb::Game::CommonPopupBuilderExtension {

using Framework::UIContentsLoaderItemInfo;

namespace {

constexpr const char* BlockCell = "UICommonBlockCell";
constexpr const char* ItemCell = "UICommonItemCell";
// Each address that AddCells is given has its screen registered here under the same name.
const RegisterScreen<UIContentsLoaderItemInfo> registeredUICommonBlockCell(BlockCell);
const RegisterScreen<UIContentsLoaderItemInfo> registeredUICommonItemCell(ItemCell);

using FillCell = std::function<void(UIContentsLoaderItemInfo&)>;

// Everything comes by value or as a handle, because the coroutine can go on after its caller has
// returned. The template is loaded once: three items mean one load and three copies.
Task<> AddCellsAsync(Handle<Framework::UICommonPopup> popup, std::string address, std::vector<FillCell> cells,
                     Handle<Container> container) {
    const SceneObject* original = co_await AssetCatalog::Instance().LoadAsync<SceneObject>(std::move(address));
    // The player may have closed it meanwhile.
    if (!popup || !container) co_return;
    for (const FillCell& fill : cells) {
        // The container is needed for each copy, so the check above covers it as well as the
        // popup.
        SceneObject& cell = Templates::Instantiate(*original, &popup->GetTransform(), *container);
        popup->AddContent(cell);
        auto& info = *cell.GetComponent<UIContentsLoaderItemInfo>();
        fill(info);
        info.HideDescriptions();
    }
}

const CommonPopupBuilder& AddCells(const CommonPopupBuilder& builder, const char* address, std::vector<FillCell> cells,
                                   Container& container) {
    // The task is dropped on purpose of chaining: the builder can be used further at once, and the
    // cells follow later.
    AddCellsAsync(builder.Popup(), address, std::move(cells), container);
    return builder;
}

}

const CommonPopupBuilder& ShowImage(const CommonPopupBuilder& builder, const BlockKeyAndAmount& block,
                                    Container& container) {
    // One block is a list of one, so both overloads behave the same.
    return ShowImage(builder, std::vector{block}, container);
}

const CommonPopupBuilder& ShowImage(const CommonPopupBuilder& builder, const std::vector<BlockKeyAndAmount>& blocks,
                                    Container& container) {
    std::vector<FillCell> cells;
    for (const auto& [key, amount] : blocks) {
        // Key and amount are copied into the function, since the caller's list may be gone when
        // the cell is loaded.
        cells.push_back([key, amount](UIContentsLoaderItemInfo& cell) { cell.LoadContents(key, amount); });
    }
    return AddCells(builder, BlockCell, std::move(cells), container);
}

const CommonPopupBuilder& ShowImage(const CommonPopupBuilder& builder, const ItemKey& item, Container& container) {
    return ShowImage(builder, std::vector{item}, container);
}

const CommonPopupBuilder& ShowImage(const CommonPopupBuilder& builder, const std::vector<ItemKey>& items,
                                    Container& container) {
    // An empty list still loads the template but adds no cell.
    std::vector<FillCell> cells;
    for (const ItemKey& item : items) {
        cells.push_back([item](UIContentsLoaderItemInfo& cell) { cell.LoadContents(item); });
    }
    return AddCells(builder, ItemCell, std::move(cells), container);
}

const CommonPopupBuilder& ShowItem(const CommonPopupBuilder& builder, const ItemKey& item, int amount,
                                   Container& container) {
    const FillCell fill = [item, amount](UIContentsLoaderItemInfo& cell) { cell.LoadContents(item, amount); };
    return AddCells(builder, ItemCell, {fill}, container);
}

// The cell first loads the item without an amount and then gets the two numbers.
const CommonPopupBuilder& ShowItem(const CommonPopupBuilder& builder, const ItemKey& item, int ownAmount,
                                   int needAmount, Container& container) {
    const FillCell fill = [item, ownAmount, needAmount](UIContentsLoaderItemInfo& cell) {
        cell.LoadContents(item);
        // SetNeededAmount takes the needed amount first, the reverse of this function's own order.
        // With 2 owned and 5 needed the call is (5, 2).
        cell.SetNeededAmount(needAmount, ownAmount);
    };
    return AddCells(builder, ItemCell, {fill}, container);
}

}
