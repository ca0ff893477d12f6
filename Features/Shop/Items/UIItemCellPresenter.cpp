/*
 * Fills a cell with an item and then follows the amount of that item's key. A tap runs the
 * callback that was set last, which the owner of the cell provides.
 */
#include "Features/Shop/Items/UIItemCellPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Game/Previews/Widgets/SmallWidgets.h"

namespace Nimb::Game {

void UIItemCellPresenter::LoadContents(const ItemKey& key, int amount) {
    // A tap tells more than a tooltip.
    _contents->ShowTooltipOnLongPress = false;
    _contents->LoadContents(key, amount);
    // Subscribed after loading, so a change meets contents that are already there. Only the number
    // is set again, not the picture. It arrives with 64 bits and must fit an int.
    _itemAmountChangeSubscribeBehaviour->Subscribe(
        key, [this](const ItemKey&, std::int64_t now) { _contents->SetAmount(static_cast<int>(now)); });
}

// Without a callback a tap does nothing.
void UIItemCellPresenter::HandleOnClick() {
    // The callback may be replaced by what it does.
    if (const auto onClick = _onClick) onClick();
}

void UIItemCellPresenter::Describe(ComponentRecord<UIItemCellPresenter>& record) {
    using Self = UIItemCellPresenter;
    record.Fields<&Self::_contents, &Self::_notiBadge, &Self::_itemAmountChangeSubscribeBehaviour>();
    record.Operations<&Self::HandleOnClick>();
}

namespace {
const RegisterComponent<UIItemCellPresenter> registeredUIItemCellPresenter;
}

}
