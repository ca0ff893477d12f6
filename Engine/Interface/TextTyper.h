#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Interface/UIText.h"

namespace Nimb::Engine {

// Writes a text onto the text on its object, letter by letter. What is still to come is there from the start in a clear
// colour, so that no word moves to another line while it is being written.
class TextTyper : public Component {
public:
    // Stands before the first letter that is not yet shown.
    static constexpr std::string_view HidingTag = "<color=#00000000>";

    // Seconds for each letter.
    float DefaultDelay = 0.02f;
    Event<> OnTypingCompleted;

    void TypeText(const std::string& text, std::optional<float> delay = std::nullopt);
    bool IsTyping() const { return _isTyping; }
    // Shows the whole text at once.
    void Skip();

    void OnUpdate() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<TextTyper>& record);

private:
    void Show(int characterCount);

    std::u16string _text;
    // Where each letter ends. Those that are no tags.
    std::vector<int> _letterEnds;
    std::size_t _shown = 0;
    float _delay = 0;
    double _nextTime = 0;
    bool _isTyping = false;
};

// The text with its end hidden, from this UTF-16 unit on.
std::string HideTextFrom(std::u16string_view text, int position);

}
