/*
 * Fills tooltips with texts and fits their size to them. Each LoadContents of the common tooltip
 * first picks a state, which decides the parts in use, then sets the texts and rebuilds the layout
 * last, since the size depends on them. The custom tooltip has no states and only sets its two
 * texts.
 */
#include "Framework/Widgets/Tooltips/UICommonTooltip.h"

#include "Base/Interface/Texts.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Interface/LayoutTypes.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Framework {

namespace {
const RegisterScreen<UICommonTooltip> registeredUICommonTooltip("UICommonTooltip");
const RegisterComponent<UICustomTooltip> registeredUICustomTooltip;
}

// The controller knows states by number, so the enum must keep to the order of the states in
// Describe.
void UICommonTooltip::SetState(State state) { _fsmController->TransitionToState(static_cast<int>(state)); }

void UICommonTooltip::LoadContents(const std::string& text) {
    SetState(State::TextOnly);
    SetText(_text, text);
    ForceRebuildLayoutImmediate();
}

void UICommonTooltip::LoadContents(const std::string& title, const std::string& text) {
    Internal_LoadContents(State::Normal, title, text);
}

void UICommonTooltip::LoadContents(const std::string& title, const std::string& text, std::function<void()> callback) {
    SetState(State::WithButton);
    SetText(_title, title);
    SetText(_textWithButton, text);
    // The tooltip may be filled more than once, and an earlier callback would otherwise still run
    // on a click.
    _button->OnClick.RemoveAllListeners();
    _button->OnClick.AddListener([this, callback = std::move(callback)] {
        // The callback may be empty, and the button then only hides the tooltip.
        if (callback) callback();
        HideTooltip();
    });
    ForceRebuildLayoutImmediate();
}

void UICommonTooltip::LoadContents_WarningRed(const std::string& title, const std::string& text) {
    Internal_LoadContents(State::WarningRed, title, text);
}

void UICommonTooltip::LoadContents_WarningWhite(const std::string& title, const std::string& text) {
    Internal_LoadContents(State::WarningWhite, title, text);
}

void UICommonTooltip::Internal_LoadContents(State state, const std::string& title, const std::string& text) {
    SetState(state);
    SetText(_title, title);
    SetText(_text, text);
    ForceRebuildLayoutImmediate();
}

void UICommonTooltip::ForceRebuildLayoutImmediate() {
    if (!_root) return UITooltipBase::ForceRebuildLayoutImmediate();
    LayoutRebuilder::ForceRebuildLayoutImmediate(*_root);
    // The outer object takes the size that the layout has just given to _root, so it has to be
    // read after the rebuild.
    Owner().GetRectTransform().SetSize(_root->Size());
}

void UICommonTooltip::Describe(ComponentRecord<UICommonTooltip>& record) {
    using Self = UICommonTooltip;
    record.Extends<UITooltipBase>();
    // Names the fields that each state uses. The one with a button has a text of its own,
    // _textWithButton, which is why that LoadContents does not fill _text.
    record.Field<&Self::_fsmController>().With(States{{{"Text", {"_text"}},
                                                       {"Normal", {"_title", "_text"}},
                                                       {"With a button", {"_title", "_textWithButton", "_button"}},
                                                       {"Red warning", {"_title", "_text"}},
                                                       {"White warning", {"_title", "_text"}}}});
    record.Fields<&Self::_title, &Self::_text, &Self::_textWithButton>();
    record.Field<&Self::_button>().With(Label{"$client.Term.OK"});
    record.Field<&Self::_root>().With(LeftOut{});
}

void UICustomTooltip::LoadContents(const std::string& title, const std::string& text) {
    TrySetText(_title, title);
    SetText(_text, text);
    ForceRebuildLayoutImmediate();
}

void UICustomTooltip::Describe(ComponentRecord<UICustomTooltip>& record) {
    using Self = UICustomTooltip;
    record.Extends<UITooltipBase>();
    record.Fields<&Self::_title, &Self::_text>();
}

}
