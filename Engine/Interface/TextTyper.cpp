/*
 * Types a text letter by letter into the UIText beside it. The whole text is set from the start,
 * with the part still to come inside a hiding colour tag, so that lines do not move while it
 * grows. TypeText notes where each letter ends, OnUpdate counts letters by the clock, and Skip
 * shows the rest and reports the end, also when the typer is disabled.
 */
#include "Engine/Interface/TextTyper.h"

#include <algorithm>

#include "Engine/Core/Text.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<TextTyper> registeredTextTyper;

// Sentences get time to be read.
constexpr float PauseFactor = 8;

bool IsPause(char16_t character) {
    return character == u'.' || character == u',' || character == u'!' || character == u'?';
}

}

// The position counts source characters with tags. "<b>ab</b>" at 4 becomes "<b>a</b>", the hiding
// tag, "<b>b</b>" and "</color>".
std::string HideTextFrom(std::u16string_view text, int position) {
    std::u16string shown, hidden, closing, reopening;
    std::vector<RichTextTag> open;
    int copied = 0;
    const auto copyUpTo = [&](int end) {
        // The clamp puts a piece wholly on one side unless the position lies within it.
        const int split = std::clamp(position, copied, end);
        shown += text.substr(static_cast<std::size_t>(copied), static_cast<std::size_t>(split - copied));
        hidden += text.substr(static_cast<std::size_t>(split), static_cast<std::size_t>(end - split));
        copied = end;
    };
    for (const RichTextTag& tag : FindRichTextTags(text)) {
        copyUpTo(tag.Begin);
        const std::u16string_view source =
            text.substr(static_cast<std::size_t>(tag.Begin), static_cast<std::size_t>(tag.End - tag.Begin));
        copied = tag.End;
        if (tag.Begin < position) {
            shown += source;
            if (!tag.IsClosing) {
                open.push_back(tag);
            } else {
                // Searched from the back, so a closing tag ends the innermost open one of its
                // kind, even if others were opened after it.
                const auto partner = std::find_if(open.rbegin(), open.rend(),
                                                  [&](const RichTextTag& other) { return other.Kind == tag.Kind; });
                if (partner != open.rend()) open.erase(std::next(partner).base());
            }
        } else if (tag.Kind != decltype(tag.Kind)::Color) {
            // A colour within the hidden part would show it.
            hidden += source;
        }
    }
    copyUpTo(static_cast<int>(text.size()));
    if (hidden.empty()) return ToUtf8(shown);

    // Tags that are still open end before the hiding one and begin anew within it.
    for (const RichTextTag& tag : open) {
        const std::u16string source(
            text.substr(static_cast<std::size_t>(tag.Begin), static_cast<std::size_t>(tag.End - tag.Begin)));
        // The name ends at the equals sign or the bracket: "<size=12>" gives "size".
        const std::u16string name = source.substr(1, source.find_first_of(u"=>") - 1);
        // Put in front, so that the tag opened last is closed first.
        closing.insert(0, u"</" + name + u">");
        if (tag.Kind != decltype(tag.Kind)::Color) reopening += source;
    }
    return ToUtf8(shown + closing) + std::string(TextTyper::HidingTag) + ToUtf8(reopening + hidden) + "</color>";
}

// A text still being typed is replaced without a report that it was completed.
void TextTyper::TypeText(const std::string& text, std::optional<float> delay) {
    _text = ToUtf16(text);
    _letterEnds.clear();
    for (const TextRun& run : ParseRichText(_text)) {
        for (int i = run.Begin; i < run.End; ++i) {
            const char16_t character = _text[static_cast<std::size_t>(i)];
            const bool isFirstHalf = character >= 0xD800 && character < 0xDC00;
            // Tags add no entry and so take no time: "a<b>b" has the ends 1 and 5. The first half
            // of a surrogate pair adds none either, so a pair is never shown in halves.
            if (!isFirstHalf) _letterEnds.push_back(i + 1);
        }
    }
    _delay = delay.value_or(DefaultDelay);
    _shown = 0;
    _isTyping = true;
    _nextTime = Time::Now() + _delay;
    Show(0);
}

void TextTyper::Show(int characterCount) {
    if (auto* target = GetComponent<UIText>()) target->Text = HideTextFrom(_text, characterCount);
}

void TextTyper::Skip() {
    // Cleared before the handlers run, so one that calls TypeText starts a new text undisturbed
    // and a second Skip does nothing.
    if (!std::exchange(_isTyping, false)) return;
    Show(static_cast<int>(_text.size()));
    OnTypingCompleted();
}

void TextTyper::OnUpdate() {
    if (!_isTyping) return;
    const std::size_t before = _shown;
    while (_shown < _letterEnds.size() && Time::Now() >= _nextTime) {
        const int end = _letterEnds[_shown++];
        // Added to the planned time and not to the present one, so slow frames catch up: with a
        // delay of 0.05, a frame at 0.12 shows two letters and plans the next for 0.15.
        _nextTime += IsPause(_text[static_cast<std::size_t>(end - 1)]) ? _delay * PauseFactor : _delay;
    }
    // Also completes a text without letters, at the first update.
    if (_shown == _letterEnds.size()) return Skip();
    if (_shown != before) Show(_letterEnds[_shown - 1]);
}

void TextTyper::OnDisable() { Skip(); }

void TextTyper::Describe(ComponentRecord<TextTyper>& record) {
    record.Requires<UIText>();
    record.Fields<&TextTyper::DefaultDelay>();
}

}
