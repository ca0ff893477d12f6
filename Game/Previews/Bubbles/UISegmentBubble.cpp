/*
 * Passes a button's click on with the segment record; both the record and OnClick are read at the
 * click, so later changes count.
 */
#include "Game/Previews/Bubbles/UISegmentBubble.h"

#include "Engine/Interface/Button.h"
#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UISegmentBubble> registeredUISegmentBubble;
}

void UISegmentBubble::OnAwake() {
    _button->OnClick.AddListener([this] { OnClick(_segmentRecord); });
}

void UISegmentBubble::Describe(ComponentRecord<UISegmentBubble>& record) { record.Fields<&UISegmentBubble::_button>(); }

}
