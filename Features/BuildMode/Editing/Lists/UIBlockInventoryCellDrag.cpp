/*
 * Decides at the start of a drag who gets it: the inventory panel, which takes the block out, or
 * the scroll list around the cell.
 */
#include "Features/BuildMode/Editing/Lists/UIBlockInventoryCellDrag.h"

#include <cmath>

#include "Engine/Interface/ScrollRect.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BuildMode/Editing/Lists/UIBlockInventoryPanelPresenter.h"
#include "Game/Previews/Blocks/UIBlockItemCell.h"

namespace Nimb::Game {

SceneObject* UIBlockInventoryCellDrag::FindList() const {
    const auto* scroll = GetComponentInParent<ScrollRect>();
    return scroll ? &scroll->Owner() : nullptr;
}

void UIBlockInventoryCellDrag::OnInitializePotentialDrag(PointerEventData& data) {
    // The direction is not known yet, so the list is prepared in any case.
    PointerEvents::Send(FindList(), &IInitializePotentialDragHandler::OnInitializePotentialDrag, data);
}

void UIBlockInventoryCellDrag::OnBeginDrag(PointerEventData& data) {
    const Vector2 way = data.Position - data.PressPosition;
    auto* inventory = GetComponentInParent<UIBlockInventoryPanelPresenter>();
    // A way of (30, 10) takes the block out, and (10, 30) scrolls. An even (20, 20) scrolls too,
    // as does any drag outside an inventory panel.
    if (inventory && std::abs(way.x) > std::abs(way.y)) {
        return inventory->DragOut(data, GetComponentInChildren<UIBlockItemCell>()->BlockKey());
    }
    // Makes the list the target, or the moves that follow would end in this cell's empty OnDrag.
    data.DragTarget = FindList();
    PointerEvents::Send(data.DragTarget.Get(), &IBeginDragHandler::OnBeginDrag, data);
}

namespace {
const RegisterComponent<UIBlockInventoryCellDrag> registeredUIBlockInventoryCellDrag;
}

}
