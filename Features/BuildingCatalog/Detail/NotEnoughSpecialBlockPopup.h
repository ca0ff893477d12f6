#pragma once

#include <functional>

#include "Base/Records/KeyAndAmount.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Interface/UIText.h"
#include "Features/BuildingCatalog/Fwd.h"

namespace Nimb::Game {

// Warns of special blocks that the player lacks for a blueprint. He can build it all the same.
class NotEnoughSpecialBlockPopupOpener : public Object {
public:
    explicit NotEnoughSpecialBlockPopupOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}

    // Ends when the popup is open. The amounts are those that are missing.
    Task<> OpenAsync(std::vector<BlockKeyAndAmount> blockKeyAndAmounts, std::function<void()> onClickOk);

private:
    Framework::PopupOpener& _popupOpener;
};

class UINotEnoughSpecialBlockCellPresenter : public Component {
public:
    void LoadContents(BlockKey blockKey, int amount, BlockGrade grade);
    static void Describe(ComponentRecord<UINotEnoughSpecialBlockCellPresenter>& record);

private:
    Handle<Framework::UIContentsLoaderItemInfo> _itemInfo;
    Handle<Framework::UIElementBlockGradeBadge> _gradeBadge;
    Handle<UIText> _amountText;
};

class UINotEnoughSpecialBlockPopupPresenter : public Component {
public:
    void LoadContents(std::vector<BlockKeyAndAmount> blockKeyAndAmounts, std::function<void()> onClickOk);
    void OnClickOk();
    void OnAwake() override;
    static void Describe(ComponentRecord<UINotEnoughSpecialBlockPopupPresenter>& record);

private:
    ListViewItem* OnGetItemByIndex(int index);

    Handle<ListView> _listView;
    // Its states: the list scrolls, and all of it is seen.
    Handle<Framework::SimpleFSMController> _scrollFSMController;
    int _cellCountForUseListView = 5;
    const BlockDetailTable* _blockDetailTable = nullptr;
    Container* _container = nullptr;
    std::vector<BlockKeyAndAmount> _blockKeyAndAmounts;
    std::function<void()> _onClickOk;
};

}
