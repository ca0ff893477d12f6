/*
 * Fills a one-line notice and picks which of its two lines is seen. Each LoadContents overload
 * writes the picture or icon and the text first and ends in Show, which switches the line and
 * drives the animator. The overloads with an icon type set the icon state machine; the one with a
 * sprite leaves it alone and sets the image directly.
 */
#include "Framework/Screens/Notices/UINoticeCommon.h"

#include "Base/Interface/Buttons.h"
#include "Engine/Animation/Animator.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Notices/NoticeEnd.h"

namespace Nimb::Framework {

namespace {
const RegisterScreen<UINoticeCommon, NoticeEnd> registeredUINoticeCommon("UINoticeCommon", ScreenKind::Notice);
}

void UINoticeCommon::LoadContents(const std::string& text, IconType iconType) {
    _iconFsmController->SetStateWithoutTransition(static_cast<int>(iconType));
    _text->Text = text;
    Show(Line::Plain);
}

void UINoticeCommon::LoadContents(Sprite* sprite, const std::string& text) {
    _image->Sprite = sprite;
    _text->Text = text;
    Show(Line::Plain);
}

void UINoticeCommon::LoadContents(const std::string& text, std::function<void()> callback, IconType iconType) {
    _iconFsmController->SetStateWithoutTransition(static_cast<int>(iconType));
    _textWithButton->Text = text;
    // The callback is moved out before it runs, so a second tap, even one made during the call,
    // finds it empty and does nothing.
    SetOnClick(*_button, [callback = std::move(callback)]() mutable {
        if (const auto call = std::exchange(callback, nullptr)) call();
    });
    Show(Line::WithButton);
}

void UINoticeCommon::Show(Line line) {
    const int state = static_cast<int>(line);
    _fsmController->SetStateWithoutTransition(state);
    // With a name set, the animator gets 0 for Line::Plain and 1 for Line::WithButton; an empty
    // name leaves its parameters alone.
    if (!_typeParameterName.empty()) _animator->SetInteger(_typeParameterName, state);
    // Shows it in this frame already.
    _animator->Update(0);
}

DropdownBuilder::Choices UINoticeCommon::GetParameterDropdown() const {
    return DropdownBuilder::FromAnimatorParameter(*_animator, ParameterKind::Int);
}

void UINoticeCommon::Describe(ComponentRecord<UINoticeCommon>& record) {
    using Self = UINoticeCommon;
    record.Field<&Self::_fsmController>().With(States{{{"", {"_text"}}, {"", {"_textWithButton", "_button"}}}});
    record.Fields<&Self::_image, &Self::_text, &Self::_textWithButton>();
    record.Field<&Self::_button>().With(Label{"$client.Term.Shortcut"});
    record.Fields<&Self::_iconFsmController, &Self::_animator, &Self::_typeParameterName>();
}

}
