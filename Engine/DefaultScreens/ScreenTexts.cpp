/*
 * Shortens a text that is wider than its rectangle to as many whole characters as fit beside the
 * three dots, and keeps the result until the text or the width changes.
 */
#include "Engine/DefaultScreens/ScreenTexts.h"

#include <algorithm>

#include "Engine/Core/Text.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<PatientText> registeredPatientText;
const RegisterComponent<OneLineText> registeredOneLineText;

constexpr std::string_view Ending = "\u2026";

std::string Shorten(const std::string& text, const TextStyle& style, float width) {
    // A tag that is cut in two would be shown.
    if (text.find('<') != std::string::npos) return text;
    // With no limit there is no line break, and from the upper left the cursor positions count
    // from the left edge.
    const Rect unlimited{0, 0, TextLayout::Unlimited, TextLayout::Unlimited};
    TextStyle plain = style;
    plain.Alignment = Alignment::UpperLeft;
    const TextLayout whole(text, plain, unlimited);
    if (whole.Size().x <= width) return text;
    const float room = width - TextLayout(std::string(Ending), plain, unlimited).Size().x;
    const auto& characters = whole.Characters();
    const auto fits = [&](const TextCharacter& character) {
        return character.CursorPosition.x + character.Width <= room;
    };
    // Room is what the dots leave: at width 100 with dots of 10, characters that end at 40, 80 and
    // 95 keep two. Where not even the dots fit, they stand alone.
    const auto end = std::ranges::find_if_not(characters, fits);
    const std::string kept = Utf16Substring(text, 0, static_cast<std::size_t>(end - characters.begin()));
    return std::string(Trim(kept)) + std::string(Ending);
}

}

float OneLineText::PreferredSize(Axis axis) const {
    // Measured without a width limit, since a limited one would count the lines of a broken text.
    return axis == Axis::Vertical ? PreferredHeight(TextLayout::Unlimited) : UIText::PreferredSize(axis);
}

std::string OneLineText::ShownText() {
    const float width = Rectangle().Size().x;
    if (_last.Text != Text || _last.Width != width) _last = {Text, width, Shorten(Text, Style, width)};
    return _last.Shown;
}

void OneLineText::Describe(ComponentRecord<OneLineText>& record) { record.Extends<UIText>(); }

}
