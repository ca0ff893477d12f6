/*
 * Fills one row of a selection list and picks the look that matches its option type.
 */
#include "Features/MapEditor/Rules/Prompts/UISelectPopupItem.h"

#include "Engine/Core/Errors.h"
#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UISelectPopupItem> registeredUISelectPopupItem;

int StateOf(SelectPopupOptionType type) {
    using enum SelectPopupOptionType;
    // The position in this array is the state, not the value of the flags: Constant | Selected is
    // 5 but gives state 4. CreateNew | Selected is 3, which is not listed, and throws.
    const SelectPopupOptionType states[] = {
        Normal, Selected, CreateNew, Constant, Constant | Selected, Constant | CreateNew};
    const auto found = std::ranges::find(states, type);
    if (found == std::end(states)) throw ArgumentOutOfRangeException("optionType");
    return static_cast<int>(found - std::begin(states));
}

}

// Index, text and state are all replaced, so a row that is filled again keeps none of them from
// its former option.
void UISelectPopupItem::SetContent(const std::string& text, int index, SelectPopupOptionType optionType) {
    _index = index;
    _text->Text = text;
    _fsmController->SetStateWithoutTransition(StateOf(optionType));
}

void UISelectPopupItem::Describe(ComponentRecord<UISelectPopupItem>& record) {
    using Self = UISelectPopupItem;
    record.Fields<&Self::_text, &Self::_image, &Self::_fsmController>();
    record.Operations<&Self::OnClick>();
}

}
