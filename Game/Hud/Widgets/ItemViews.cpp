/*
 * Shows the icon of an item, with a tooltip on a long press, and shows a group of rewards as a
 * list of cells. The list merges rewards of the same currency, brings its cells to the number that
 * is left and fills them in order. The cells belong to the list and are destroyed with it.
 */
#include "Game/Hud/Widgets/ItemViews.h"

#include "Base/Interface/PointerStreams.h"
#include "Base/Records/RewardGroup.h"
#include "Base/Types/DebugLogger.h"
#include "Framework/Looks/Lists/SceneObjectUtils.h"
#include "Framework/Widgets/Items/UIItemSimpleTooltipOpener.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIElementItemIcon> registeredUIElementItemIcon;
const RegisterComponent<UIElementSimpleItemListView> registeredUIElementSimpleItemListView;
const DebugLogger itemListLogger("UIElementSimpleItemListView");
}

void UIElementItemIcon::LoadContents(const ItemKey& itemKey) {
    if (_itemIcons) _image->SetSpriteAsync(_itemIcons->LoadAsync(itemKey), Framework::Placeholder::Shown);
    SetTooltip(itemKey);
}

void UIElementItemIcon::SetTooltip(const ItemKey& itemKey) {
    // The icon may be loaded again for another item; without this, a long press would still open
    // the tooltip of the old one.
    _presses.Dispose();
    if (!ShowTooltipOnLongPress || !_tooltips) return;
    RectTransform& place = _image->Owner().GetRectTransform();
    // The key is copied into the action, because the press comes after the argument may be gone.
    _presses += OnLongPointerDownAsObservable(place).Subscribe(
        [this, &place, itemKey](Unit) { _tooltips->Open(place, itemKey); });
    _presses += OnPointerUpAsObservable(place).Subscribe([this](PointerEventData*) { _tooltips->Hide(); });
}

void UIElementItemIcon::Describe(ComponentRecord<UIElementItemIcon>& record) {
    using Self = UIElementItemIcon;
    record.Fields<&Self::_image, &Self::ShowTooltipOnLongPress>();
    record.Injects<&Self::_itemIcons, &Self::_tooltips>();
}

void UIElementSimpleItemListView::OnAwake() {
    // A template with a parent stands in the scene and would look like one more cell. One without
    // a parent is left as it is.
    if (_cellTemplate && _cellTemplate->GetTransform().Parent()) _cellTemplate->Owner().SetActive(false);
}
void UIElementSimpleItemListView::OnDestroy() { Framework::SceneObjectUtils::Destroy(_cells); }

void UIElementSimpleItemListView::SetCellCount(int count) {
    Framework::SceneObjectUtils::ReallocateItemToGivenCount(_container.target, _parent.Get(), *_cellTemplate, _cells,
                                                            count);
}

void UIElementSimpleItemListView::LoadContents(const RewardGroup& rewardGroup) {
    const RewardGroup merged = RewardGroup::MergeSameCurrencyReward(rewardGroup);
    // Returns before the cells are touched, so those of an earlier group stay.
    if (merged.Count() == 0) return itemListLogger.Error("표시할 보상 아이템이 없습니다.");
    SetCellCount(merged.Count());
    std::size_t next = 0;
    // Relies on SetCellCount for a cell to each merged reward: three rewards fill cells 0, 1 and
    // 2.
    for (const auto& reward : merged) _cells[next++]->LoadContents(reward.Key, reward.Amount);
}

Vector2 UIElementSimpleItemListView::GetHudPosition(int index) const {
    // An index past the end throws, and so does -1, which becomes a huge unsigned number. The
    // depth is dropped below.
    const Vector3 position = _cells.at(static_cast<std::size_t>(index))->GetIconTransform().Position();
    return {position.x, position.y};
}

void UIElementSimpleItemListView::Describe(ComponentRecord<UIElementSimpleItemListView>& record) {
    using Self = UIElementSimpleItemListView;
    record.Fields<&Self::_cellTemplate, &Self::_parent>();
    record.Injects<&Self::_container>();
}

}
