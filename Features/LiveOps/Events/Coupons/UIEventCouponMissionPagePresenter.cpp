/*
 * Lists an event's missions as cards in a scrolling column and brings the one that matters most
 * into view. ShowItems makes one card per item, fills them, has the layout computed and then
 * scrolls. Cards and items share their index, which filling, focusing and the update after a claim
 * rely on. Taps on a card go back to the handlers of the base class.
 */
#include "Features/LiveOps/Events/Coupons/UIEventCouponMissionPagePresenter.h"

#include <algorithm>

#include "Base/Interface/RectTransformUtils.h"
#include "Engine/Interface/LayoutTypes.h"
#include "Engine/Interface/ScrollRect.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/LiveOps/Events/Coupons/UIEventCouponMissionCellPresenter.h"
#include "Framework/Looks/Lists/SceneObjectUtils.h"

namespace Nimb::Game {

void UIEventCouponMissionPagePresenter::ShowItems() {
    RectTransform& content = *_scrollRect->Content;
    // Brings the number of cards to the number of items. FillCell and GetFocusTarget index the
    // cards without a check, so this has to come before them.
    Framework::SceneObjectUtils::ReallocateItemToGivenCount<UIEventCouponMissionCellPresenter>(
        _diContainer, &content, *_originalCell, _cells, static_cast<int>(Items().size()));
    for (int i = 0; i < std::ssize(Items()); ++i) FillCell(i);
    // The sizes and places read below must be those of the new cards, so the layout can't wait for
    // its usual turn.
    LayoutRebuilder::ForceRebuildLayoutImmediate(content);
    const RectTransform& viewport = _scrollRect->ViewportRectangle();
    // On high screens there is nothing to scroll.
    if (Items().empty() || content.Size().y <= viewport.Size().y) return;
    const Vector2 place =
        RectTransformUtils::FocusContentInViewport(GetFocusTarget().Owner().GetRectTransform(), viewport, content);
    content.SetLocalPosition({place.x, place.y, 0});
}

void UIEventCouponMissionPagePresenter::FillCell(int index) {
    UIEventCouponMissionCellPresenter& cell = *_cells[static_cast<std::size_t>(index)];
    // Init comes before LoadContents, which needs the checker for the counts. It also runs again
    // on a refill, which just sets the same handlers anew.
    cell.Init(
        *_accountConditionChecker, *_blockDetailPopupOpener, *_blockDetailTable,
        [this](const auto& info) { HandleOnClickActionButton(info); },
        [this](const EventMissionKey& key) { HandleOnClickReceive(key); });
    const auto& [info, state] = Items()[static_cast<std::size_t>(index)];
    cell.LoadContents(*info, state);
}

// Fills the whole card again from the item, so the item must already hold its new state when this
// is called. The animation is kept for when everything is taken at once.
void UIEventCouponMissionPagePresenter::ShowReceived(int index) {
    FillCell(index);
    if (_receiveAll) _cells[static_cast<std::size_t>(index)]->PlayReceiveAnimation();
}

// What can be taken stands first and what was taken last, in which case the last one is it.
UIEventCouponMissionCellPresenter& UIEventCouponMissionPagePresenter::GetFocusTarget() const {
    // Relies on the order of the items: if the first is taken, so are the rest. Of 4 taken
    // missions this gives card 3, otherwise card 0. An empty list has no front, so ShowItems
    // leaves before it asks.
    const bool isAllTaken = Items().front().second == EventMemberState::Received;
    return *_cells[isAllTaken ? Items().size() - 1 : 0];
}

void UIEventCouponMissionPagePresenter::Describe(ComponentRecord<UIEventCouponMissionPagePresenter>& record) {
    using Self = UIEventCouponMissionPagePresenter;
    record.Extends<EventMissionListPage>();
    record.Fields<&Self::_scrollRect, &Self::_originalCell>();
    record.Injects<&Self::_accountConditionChecker, &Self::_blockDetailPopupOpener, &Self::_blockDetailTable,
                   &Self::_diContainer>();
}

namespace {
const RegisterComponent<UIEventCouponMissionPagePresenter> registeredUIEventCouponMissionPagePresenter;
}

}
