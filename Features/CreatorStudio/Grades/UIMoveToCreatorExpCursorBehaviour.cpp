/*
 * Watches on which side of the visible list a chosen item lies and sets the look of a cursor to
 * match, while a click scrolls to that item. The reward panel supplies the index, and shares
 * ShowCreatorNode for its own scrolling.
 */
#include "Features/CreatorStudio/Grades/UIMoveToCreatorExpCursorBehaviour.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIMoveToCreatorExpCursorBehaviour> registeredUIMoveToCreatorExpCursorBehaviour;
}

void UIMoveToCreatorExpCursorBehaviour::HandleOnClickMoveToCursor() { ShowCreatorNode(*_listView, _listItemIndex); }

void UIMoveToCreatorExpCursorBehaviour::OnLateUpdate() {
    const int state = static_cast<int>(FindCursor());
    // This runs each frame, so the state is set only when it differs.
    if (_cursorPositionFSMController->CurrentState() != state) {
        _cursorPositionFSMController->SetStateWithoutTransition(state);
    }
}

UIMoveToCreatorExpCursorBehaviour::CursorPosition UIMoveToCreatorExpCursorBehaviour::FindCursor() const {
    // Without shown items there is no first one to compare with below.
    if (_listView->ShownItemCount() == 0) return CursorPosition::None;
    const ListViewItem* item = _listView->FindShownItem(_listItemIndex);
    if (!item) {
        // An item that is not shown has no rectangle, so its index decides. If the first shown
        // item is 5, index 2 lies to the left and index 9 to the right.
        return _listItemIndex < _listView->ShownItem(0).ItemIndex ? CursorPosition::Left : CursorPosition::Right;
    }
    const auto view = _listView->Viewport().WorldCorners(), cell = item->Rectangle().WorldCorners();
    // Corner 0 gives the left edge and corner 2 the right one. The item must be wholly outside to
    // count as left or right; if a part is still in view, no side is given.
    if (cell[2].x < view[0].x) return CursorPosition::Left;
    return cell[0].x > view[2].x ? CursorPosition::Right : CursorPosition::None;
}

void UIMoveToCreatorExpCursorBehaviour::Describe(ComponentRecord<UIMoveToCreatorExpCursorBehaviour>& record) {
    using Self = UIMoveToCreatorExpCursorBehaviour;
    record.Fields<&Self::_listView, &Self::_cursorPositionFSMController>();
    record.Operations<&Self::HandleOnClickMoveToCursor>();
}

// The offset is a quarter of the view's width, such as 200 for a width of 800.
void ShowCreatorNode(ListView& list, int index) { list.MoveToItem(index, list.Viewport().Size().x / 4); }

}
