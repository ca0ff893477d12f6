/*
 * Turns the number of laid-out lines and the number already begun before the hiding tag into a
 * vertical offset. Enabling and updating run the same calculation, which moves the rectangle only
 * when one of the two counts has changed.
 */
#include "Framework/Widgets/WorldAnchored/TextTyperOverflowPositioner.h"

#include "Base/Scenes/Transforms.h"
#include "Engine/Core/Text.h"
#include "Engine/Interface/TextTyper.h"

namespace Nimb::Framework {

void TextTyperOverflowPositioner::UpdateAnchorPosition() {
    const int lines = static_cast<int>(_text->Layout().Lines().size());
    const int shown = std::max(_overflowThresholdLineCount, VisibleLineCount());
    if (_lastLineCount == lines && _lastVisibleLineCount == shown) return;
    _lastLineCount = lines;
    _lastVisibleLineCount = shown;
    // With a threshold of 2 and five lines of which three are shown, above is 1 and below is 2,
    // which gives minus one offset. Once all five are shown it is plus three.
    const int above = shown - _overflowThresholdLineCount, below = std::max(0, lines - shown);
    SetAnchoredPositionY(_text->Rectangle(), static_cast<float>((above - below) * _lineOffsetY));
}

int TextTyperOverflowPositioner::VisibleLineCount() const {
    const auto& lines = _text->Layout().Lines();
    const std::size_t tag = _text->Text.find(TextTyper::HidingTag);
    if (tag == std::string::npos) return static_cast<int>(lines.size());
    // The tag's byte position becomes a UTF-16 length before it is compared with line starts. For
    // lines from 0, 10 and 20, a position of 10 counts two.
    const auto position = static_cast<int>(Utf16Length(std::string_view(_text->Text).substr(0, tag)));
    const auto isTyped = [position](const TextLine& line) { return line.FirstCharacter <= position; };
    return static_cast<int>(std::ranges::find_if_not(lines, isTyped) - lines.begin());
}

void TextTyperOverflowPositioner::Describe(ComponentRecord<TextTyperOverflowPositioner>& record) {
    using Self = TextTyperOverflowPositioner;
    record.Fields<&Self::_text, &Self::_overflowThresholdLineCount, &Self::_lineOffsetY>();
}

namespace {
const RegisterComponent<TextTyperOverflowPositioner> registeredTextTyperOverflowPositioner;
}

}
