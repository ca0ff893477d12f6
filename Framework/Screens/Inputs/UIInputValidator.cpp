/*
 * Checks each character on its way into the input field, and tidies the blanks once editing ends.
 * The field calls OnValidateInput, which asks ValidateUnicode for a verdict and gives back the
 * character or none. OnRefuse is raised only for refusals worth telling the player.
 */
#include "Framework/Screens/Inputs/UIInputValidator.h"

#include <unicode/uchar.h>

#include <regex>

#include "Engine/Core/Text.h"
#include "Engine/Interface/InputField.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<UIInputValidator> registeredUIInputValidator;

bool IsAsciiSpecial(char16_t character) {
    return character >= u' ' && character < 0x7F && !u_isalnum(static_cast<UChar32>(character));
}

// At the place of the new character, or just before it.
bool IsNextToSpace(const std::string& text, int index) {
    // The index counts UTF-16 units, not bytes of the text. In "ab cd" the places 2 and 3 both lie
    // next to the blank at 2.
    const std::u16string characters = ToUtf16(text);
    const auto isSpace = [&](int place) {
        return place >= 0 && place < std::ssize(characters) && characters[static_cast<std::size_t>(place)] == u' ';
    };
    return isSpace(index) || isSpace(index - 1);
}
}

void UIInputValidator::OnAwake() {
    auto& field = *GetComponent<InputField>();
    field.OnValidateInput = [this](const std::string& text, int index, char16_t added) {
        return OnValidateInput(text, index, added);
    };
    field.OnEndEdit.AddListener(*this, &UIInputValidator::OnEndEdit);
}

char16_t UIInputValidator::OnValidateInput(const std::string& text, int charIndex, char16_t addedChar) {
    if (ValidateUnicode(text, charIndex, addedChar)) return addedChar;
    const bool isRefusedSpace = addedChar == u' ' && !Allows(CharacterCategory::Space);
    // Pictures come in two halves, and the first one speaks for both.
    if (u_isgraph(addedChar) || U16_IS_LEAD(addedChar) || isRefusedSpace) OnRefuse();
    return u'\0';
}

bool UIInputValidator::ValidateUnicode(const std::string& text, int charIndex, char16_t addedChar) const {
    using enum CharacterCategory;
    // Comes before the rule for blanks, so a field that allows AsciiSpecial takes a blank even
    // beside another.
    if (Allows(AsciiSpecial) && IsAsciiSpecial(addedChar)) return true;
    if (addedChar == u' ') return Allows(Space) && !IsNextToSpace(text, charIndex);
    // A line feed is a control character and would match no mask below.
    if (addedChar == u'\n') return Allows(LineSeparator);
    // Half of a surrogate pair has a category of its own, which no mask below holds, so it is
    // refused.
    const auto mask = U_MASK(u_charType(addedChar));
    if (mask & U_GC_L_MASK) return Allows(Letter);
    if (mask & U_GC_M_MASK) return Allows(Mark);
    if (mask & U_GC_N_MASK) return Allows(Number);
    if (mask & U_GC_ZS_MASK) return Allows(SpaceSeparator);
    if (mask & U_GC_ZL_MASK) return Allows(LineSeparator);
    if (mask & U_GC_P_MASK) return Allows(Punctuation);
    // Pictures are symbols as well, but no field takes them.
    return (mask & (U_GC_S_MASK & ~U_GC_SO_MASK)) && Allows(Symbol);
}

void UIInputValidator::OnEndEdit(std::string text) {
    // Deleting the word between two blanks leaves both: " a  b " becomes "a b".
    static const std::regex spaces(" +");
    GetComponent<InputField>()->SetText(std::regex_replace(std::string(Trim(text)), spaces, " "));
}

void UIInputValidator::Describe(ComponentRecord<UIInputValidator>& record) {
    record.Requires<InputField>();
    record.Fields<&UIInputValidator::_allowedCharacter>();
}

}
