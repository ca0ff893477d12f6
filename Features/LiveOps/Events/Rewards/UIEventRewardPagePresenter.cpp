/*
 * Lays the missions of an event out as a row or column of cells, where the cell at an index shows
 * the item at the same index. ShowItems makes and fills the cells, settles the layout, starts the
 * scroll and then raises OnLoadContents. ShowReceived later updates a single cell and raises
 * OnRefreshCell. The scroll relies on the order of the items, with the received ones in front.
 */
#include "Features/LiveOps/Events/Rewards/UIEventRewardPagePresenter.h"

#include <algorithm>

#include "Base/Scenes/Tweens.h"
#include "Data/Tables/Events/EventMissionTables.h"
#include "Engine/Interface/LayoutTypes.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tweens/TransformTweens.h"
#include "Features/LiveOps/Events/Rewards/UIEventRewardCellPresenter.h"
#include "Framework/Looks/Lists/SceneObjectUtils.h"

namespace Nimb::Game {

void UIEventRewardCellProvider::Describe(ComponentRecord<UIEventRewardCellProvider>& record) {
    record.Fields<&UIEventRewardCellProvider::_reward>();
}

EventMemberItemBuilder::Sorter UIEventRewardPagePresenter::Order() const {
    // The higher the state, the smaller the number: a value of 2 gives 0, a value of 0 gives 2.
    // Received is the highest state, so it gets the smallest number.
    return [](const EventMissionItem& item) { return 2 - static_cast<std::int64_t>(item.second); };
}

void UIEventRewardPagePresenter::ShowItems() {
    MakeCells();
    for (int i = 0; i < std::ssize(Items()); ++i) FillCell(i);
    // The scroll reads the positions of the cells, which are not settled until the layout is
    // rebuilt.
    LayoutRebuilder::ForceRebuildLayoutImmediate(*_cellRoot);
    // Not awaited, so OnLoadContents does not wait for the end of the scroll.
    ScrollToReceivableRewardAsync(_scrollDuration);
    OnLoadContents();
}

void UIEventRewardPagePresenter::MakeCells() {
    // The first time they come in this order, which layouts follow.
    MakeDecoration(_decoHeadTemplate, _decoHead);
    Framework::SceneObjectUtils::ReallocateItemToGivenCount<UIEventRewardCellProvider>(
        _diContainer, _cellRoot.Get(), *_originalCell, _cells, static_cast<int>(Items().size()));
    MakeDecoration(_decoTailTemplate, _decoTail);
}

void UIEventRewardPagePresenter::MakeDecoration(const Handle<SceneObject>& original, Handle<SceneObject>& decoration) {
    // Returns if the page has no such template or the decoration was already made, so later loads
    // add no second one.
    if (!original || decoration) return;
    decoration = Templates::Instantiate(*original, _cellRoot.Get(), *_diContainer);
    decoration->SetActive(true);
}

void UIEventRewardPagePresenter::FillCell(int index) {
    UIEventRewardCellPresenter& cell = _cells[static_cast<std::size_t>(index)]->Reward();
    // Has to precede LoadContents, which looks blocks up in the table given here.
    cell.Init(*_blockDetailTable, *_blockDetailPopupOpener);
    cell.OnClickActionButton = [this](const auto& info) { HandleOnClickActionButton(info); };
    cell.OnClickReceiveMissionButton = [this](const EventMissionKey& key) { HandleOnClickReceive(key); };
    const auto& [info, state] = Items()[static_cast<std::size_t>(index)];
    cell.LoadContents(*info, state);
}

void UIEventRewardPagePresenter::ShowReceived(int index) {
    // When everything is claimed together the cell plays its animation; otherwise it is filled
    // again from its item.
    if (_receiveAll) {
        _cells[static_cast<std::size_t>(index)]->Reward().PlayReceiveAnimation();
    } else {
        FillCell(index);
    }
    OnRefreshCell(index);
}

float UIEventRewardPagePresenter::PlaceOf(int index) const {
    const auto place = [this](int cell) {
        return _cells[static_cast<std::size_t>(cell)]->Owner().GetRectTransform().AnchoredPosition();
    };
    const Vector2 way = place(index) - place(0);
    // Positions grow upwards while a vertical track runs down, hence the minus. With cell 0 at y
    // -50 and this one at -350, the way is -300 and the result 300.
    return _scrollDirection == ScrollDirection::Horizontal ? way.x : -way.y;
}

Task<> UIEventRewardPagePresenter::ScrollToReceivableRewardAsync(float duration) {
    // With no items the index below would become -1.
    if (Items().empty() || _scrollDirection == ScrollDirection::None) co_return;
    const auto isOpen = [](const EventMissionItem& item) { return item.second < EventMemberState::Received; };
    const auto open = std::ranges::find_if(Items(), isOpen) - Items().begin();
    // If all are taken, the search ends at the size, and the last cell is used: for 5 items, 5
    // becomes 4.
    const int index = static_cast<int>(std::min(open, std::ssize(Items()) - 1));
    const bool isHorizontal = _scrollDirection == ScrollDirection::Horizontal;
    const Vector2 room =
        _cellRoot->Size() - _cellRoot->Owner().GetTransform().Parent()->Owner().GetRectTransform().Size();
    // Content 1000 wide in a parent 400 wide leaves room for 600, so a cell at 720 scrolls to 600.
    // Content smaller than its parent gives a negative room, which is raised to 0 to keep the
    // bounds in order.
    const float place = std::clamp(PlaceOf(index), 0.0f, std::max(0.0f, isHorizontal ? room.x : room.y));
    Vector2 end = _cellRoot->AnchoredPosition();
    (isHorizontal ? end.x : end.y) = isHorizontal ? -place : place;
    // An earlier scroll must end first, or two tweens would move the same position.
    _scrolling.Kill();
    _scrolling = TweenAnchoredPosition(*_cellRoot, end, _scroll ? duration : 0);
    if (!_scroll) _scrolling.Complete();
    co_await WaitAndKillAsync(_scrolling, {});
}

void UIEventRewardPagePresenter::Purge() {
    _scrolling.Kill();
    EventMissionListPage::Purge();
}

void UIEventRewardPagePresenter::Describe(ComponentRecord<UIEventRewardPagePresenter>& record) {
    using Self = UIEventRewardPagePresenter;
    record.Extends<EventMissionListPage>();
    record.Fields<&Self::_cellRoot, &Self::_originalCell, &Self::_decoHeadTemplate, &Self::_decoTailTemplate,
                  &Self::_scrollDirection, &Self::_scrollDuration, &Self::_scroll>();
    record.Injects<&Self::_blockDetailPopupOpener, &Self::_blockDetailTable, &Self::_diContainer>();
}

namespace {
const RegisterComponent<UIEventRewardCellProvider> registeredUIEventRewardCellProvider;
const RegisterComponent<UIEventRewardPagePresenter> registeredUIEventRewardPagePresenter;
}

}
