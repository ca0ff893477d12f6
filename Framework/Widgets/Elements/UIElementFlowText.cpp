/*
 * Moves a long line of text leftwards through its mask with a linear tween. StartFromFront puts
 * the new text at its starting place and decides whether it has to move at all; Flow runs one
 * round and, when looping, starts the next from the tween's completion.
 */
#include "Framework/Widgets/Elements/UIElementFlowText.h"

#include "Base/Scenes/Transforms.h"
#include "Engine/Interface/LayoutTypes.h"

namespace Nimb::Framework {

void UIElementFlowText::StartFromFront(const std::string& text) {
    // The old round would otherwise go on moving the new text.
    _flow.Kill();
    _text->Text = text;
    PlaceAtFront();
    const float width = _text->PreferredSize(Axis::Horizontal);
    // With a mask of 200 and an offset of 10, a text of 180 rests, while one of 190 fills the mask
    // exactly and flows.
    if (_flowOnlyMaskOverflow && _maskRect->Size().x > width + _firstStartOffset) return;
    _endPos = -(width + _endOffset);
    Flow(width * _moveDurationPerWidth);
}

void UIElementFlowText::PlaceAtFront() {
    RectTransform& rectangle = _text->Rectangle();
    LayoutRebuilder::ForceRebuildLayoutImmediate(rectangle);
    // With pivot and anchors at the left, x is the distance of the text's left edge from its
    // parent's, which the end position relies on.
    rectangle.SetPivot({0, rectangle.Pivot().y});
    rectangle.SetAnchorMin({0, rectangle.AnchorMin().y});
    rectangle.SetAnchorMax({0, rectangle.AnchorMax().y});
    SetAnchoredPositionX(rectangle, _firstStartOffset);
}

void UIElementFlowText::Flow(float duration) {
    RectTransform& rectangle = _text->Rectangle();
    _flow = TweenValue<float>([&rectangle] { return rectangle.AnchoredPosition().x; },
                              [&rectangle](float x) { SetAnchoredPositionX(rectangle, x); }, _endPos, duration)
                .SetEase(Ease::Linear)
                .SetTarget(rectangle);
    if (!_loop) return;
    // The callback uses this component, which is why OnDestroy kills the tween.
    _flow.OnComplete([this, duration] {
        SetAnchoredPositionX(_text->Rectangle(), _maskRect->Size().x);
        Flow(duration);
    });
}

void UIElementFlowText::Describe(ComponentRecord<UIElementFlowText>& record) {
    using Self = UIElementFlowText;
    record.Fields<&Self::_moveDurationPerWidth, &Self::_firstStartOffset, &Self::_endOffset, &Self::_loop,
                  &Self::_flowOnlyMaskOverflow, &Self::_maskRect, &Self::_text>();
}

namespace {
const RegisterComponent<UIElementFlowText> registeredUIElementFlowText;
}

}
