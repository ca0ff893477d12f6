#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Framework/Screens/Inputs/CharacterCategory.h"

namespace Nimb::Framework {

// Keeps characters out of the input field on its object, and spaces that nobody needs.
class UIInputValidator : public Component {
public:
    // Of a sign. Spaces and line ends go quietly.
    Event<> OnRefuse;

    void SetAllowedCharacter(CharacterCategory allowedCharacter) { _allowedCharacter = allowedCharacter; }

    void OnAwake() override;
    static void Describe(ComponentRecord<UIInputValidator>& record);

private:
    char16_t OnValidateInput(const std::string& text, int charIndex, char16_t addedChar);
    bool ValidateUnicode(const std::string& text, int charIndex, char16_t addedChar) const;
    void OnEndEdit(std::string text);
    bool Allows(CharacterCategory category) const { return Overlaps(_allowedCharacter, category); }

    CharacterCategory _allowedCharacter = CharacterCategory::Letter | CharacterCategory::Number;
};

}
