/*
 * Lays out a shortened copy of a text that doesn't fit. ShownText decides whether cutting applies
 * and keeps the last result, GetShortString finds the last visible line, and CountFitting measures
 * how much of it can stay beside the dots.
 */
#include "Framework/Looks/Texts/UITextWithEllipsis.h"

#include "Engine/Core/Text.h"

namespace Nimb::Framework {

namespace {

const std::string _ellipsis = "...";
const RegisterComponent<UITextWithEllipsis> registeredUITextWithEllipsis;

}

std::string UITextWithEllipsis::ShownText() {
    const bool mayCut =
        !Style.BestFit && Style.Horizontal == HorizontalOverflow::Wrap && Style.Vertical == VerticalOverflow::Truncate;
    if (!mayCut || Text.empty()) return Text;
    const Rect place = Rectangle().GetRect();
    // Text, style and place all shape the result, so a change in one of them means cutting again.
    const bool isKnown = _last && _last->Whole == Text && _last->Style == Style && _last->Place == place;
    if (!isKnown) _last = Shortened{Text, Style, place, GetShortString(Text)};
    return _last->Short;
}

std::string UITextWithEllipsis::GetShortString(const std::string& text) const {
    const Rect place = Rectangle().GetRect();
    const TextLayout dots(_ellipsis, Style, place);
    // Where not even the dots fit, the text is left whole.
    if (dots.VisibleCharacterCount() < static_cast<int>(_ellipsis.size())) return text;
    const TextLayout whole(text, Style, place);
    if (whole.VisibleCharacterCount() >= static_cast<int>(Utf16Length(text)) || whole.Lines().empty()) return text;
    float ellipsisWidth = 0;
    for (const TextCharacter& dot : dots.Characters()) ellipsisWidth += dot.Width;
    // Earlier lines stay as they are; only the last visible one gives up room.
    const auto start = static_cast<std::size_t>(whole.Lines().back().FirstCharacter);
    const std::size_t count = CountFitting(Utf16Substring(text, start), ellipsisWidth);
    return Utf16Substring(text, 0, start + count) + _ellipsis;
}

std::size_t UITextWithEllipsis::CountFitting(const std::string& line, float ellipsisWidth) const {
    TextStyle unbroken = Style;
    // Without wrapping, the rest of the text is measured as one line.
    unbroken.Horizontal = HorizontalOverflow::Overflow;
    const Rect place = Rectangle().GetRect();
    const TextLayout layout(line, unbroken, place);
    const std::u16string units = ToUtf16(line);
    float width = ellipsisWidth;
    for (std::size_t i = 0; i < units.size(); ++i) {
        width += layout.Characters()[i].Width;
        // One unit is kept free. With a place of 200 and dots of 12, the letters must stay below
        // 187.
        if (place.width <= width + 1 || units[i] == u'\n') return i;
    }
    return units.size();
}

}
