/*
 * Fills a common popup with texts and buttons and turns the way it is left into a task.
 * CommonPopupBuilder makes each text a plain string and hands it to the popup at once, returning
 * itself so that calls can be chained. The call for a button ends the chain and returns a builder
 * with a handle to the popup. Except for a lone close button, the buttons appear only when that
 * builder is waited on. Waits that need a choice go through ChooseAsync, which completes when the
 * popup closes, whatever closed it.
 */
#include "Framework/Screens/Messages/CommonPopupBuilder.h"

#include "Base/Types/Value.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Interface/UIImage.h"

namespace Nimb::Framework {

Task<CommonPopupResult> CommonPopupWithButtonsBuilder::ChooseAsync(std::function<void()> firstAction) const {
    // Closed before anybody has waited for it.
    if (!_popup) co_return CommonPopupResult::Cancel;
    UICommonPopup& popup = *_popup;
    // The buttons may outlive this flow.
    const auto chosen = std::make_shared<CommonPopupResult>(CommonPopupResult::Cancel);
    for (std::size_t i = 0; i < _buttons.size(); ++i) {
        // The place of a button is its result: 0 is Action1, 1 is Action2 and 2 is Cancel, so a
        // fourth button would have no name. The result is written before the popup closes, since
        // closing lets the wait go on and read it.
        popup.ShowButton(_buttons[i].Type, _buttons[i].Text, [&popup, chosen, i, firstAction] {
            *chosen = static_cast<CommonPopupResult>(i);
            if (i == 0 && firstAction) firstAction();
            popup.ClosePopup();
        });
        // Whoever taps on has not read what he decides.
        if (_buttons.size() > 1) popup.KeepFromHastyTaps(_buttons[i].Type);
    }
    co_await popup.WaitAsync();
    // Closing by other means than a button leaves the Cancel set at the start.
    co_return *chosen;
}

Task<> CommonPopupWithCloseButtonBuilder::WaitAsync() const { return _popup ? _popup->WaitAsync() : Task<>(); }

Task<bool> CommonPopupWithActionButtonBuilder::WaitAsync() const {
    const Task<CommonPopupResult> choice = ChooseAsync();
    co_return co_await choice == CommonPopupResult::Action1;
}

Task<> CommonPopupWithActionButtonBuilder::WaitAsync(std::function<void()> action) const {
    // Leaving without the button completes this too, but the action has not run.
    co_await ChooseAsync(std::move(action));
}

namespace {

// ShowDoubleButtonWithTypes takes any type; Inactive and SingleAction end here with a throw.
void RequireOneOfTwo(const CommonPopupButton& button) {
    using enum CommonPopupButtonType;
    if (button.Type == Normal || button.Type == Action1 || button.Type == Action2) return;
    ThrowOutOfRange("buttonType", static_cast<int>(button.Type));
}

}

// Not a coroutine, so a wrong type throws straight out of this call, before a button is shown.
Task<CommonPopupResult> CommonPopupWithDoubleButtonBuilder::WaitWithCancelAsync() const {
    for (const CommonPopupButton& button : _buttons) RequireOneOfTwo(button);
    return ChooseAsync();
}

Task<bool> CommonPopupWithDoubleButtonBuilder::WaitAsync() const {
    const Task<CommonPopupResult> choice = WaitWithCancelAsync();
    // A second button for closing gives Action2, so it is false just as Cancel is.
    co_return co_await choice == CommonPopupResult::Action1;
}

Task<> CommonPopupWithDoubleButtonBuilder::WaitAsync(std::function<void()> action) const {
    for (const CommonPopupButton& button : _buttons) RequireOneOfTwo(button);
    co_await ChooseAsync(std::move(action));
}

// The closing button has to be the third: ChooseAsync turns place 2 into Cancel, and the WaitAsync
// below closes from _buttons[2].
CommonPopupWithTripleButtonBuilder::CommonPopupWithTripleButtonBuilder(Handle<UICommonPopup> popup, std::string action1,
                                                                       std::string action2, std::string close)
    : CommonPopupWithButtonsBuilder(std::move(popup), {{CommonPopupButtonType::Action1, std::move(action1)},
                                                       {CommonPopupButtonType::Action2, std::move(action2)},
                                                       {CommonPopupButtonType::Normal, std::move(close)}}) {}

Task<> CommonPopupWithTripleButtonBuilder::WaitAsync(std::function<void()> action1,
                                                     std::function<void()> action2) const {
    if (!_popup) co_return;
    UICommonPopup& popup = *_popup;
    // The two actions are handed over bare, without ClosePopup, so tapping them does not by itself
    // end the wait.
    popup.ShowButton(_buttons[0].Type, _buttons[0].Text, std::move(action1));
    popup.ShowButton(_buttons[1].Type, _buttons[1].Text, std::move(action2));
    popup.ShowButton(_buttons[2].Type, _buttons[2].Text, [&popup] { popup.ClosePopup(); });
    co_await popup.WaitAsync();
}

Task<> CommonPopupWithInactiveButtonBuilder::WaitAsync(std::function<void()> onInactiveClick) const {
    if (!_popup) co_return;
    UICommonPopup& popup = *_popup;
    popup.ShowButton(CommonPopupButtonType::Inactive, _text, std::move(onInactiveClick));
    co_await popup.WaitAsync();
}

// Keeps only the address of the repository, which has to outlive the builder.
CommonPopupBuilder::CommonPopupBuilder(const TextRepo& textRepo, UICommonPopup& popup, const PopupText& title)
    : _textRepo(&textRepo), _popup(popup) {
    popup.Initialize(TextOf(title));
}

std::string CommonPopupBuilder::TextOf(const PopupText& text) const {
    // A plain string goes through unchanged; a key is looked up and formatted now, with the texts
    // of this moment.
    const auto* key = std::get_if<FormattedTextKey>(&text);
    return key ? TextRepoUtils::Format(*_textRepo, *key) : std::get<std::string>(text);
}

const CommonPopupBuilder& CommonPopupBuilder::ShowDescription(const PopupText& text) const {
    _popup->ShowDescription(TextOf(text));
    return *this;
}

const CommonPopupBuilder& CommonPopupBuilder::ShowSubDescription(const PopupText& text) const {
    _popup->ShowSubDescription(TextOf(text));
    return *this;
}

const CommonPopupBuilder& CommonPopupBuilder::ShowSubDescription(const PopupText& text, float fontSize) const {
    _popup->SetSubDescriptionFontSize(fontSize);
    return ShowSubDescription(text);
}

const CommonPopupBuilder& CommonPopupBuilder::ShowSubDescription(const PopupText& text, float fontSize,
                                                                 NimbLanguage language) const {
    ShowSubDescription(text, fontSize);
    _popup->SetSubDescriptionFont(language);
    return *this;
}

const CommonPopupBuilder& CommonPopupBuilder::ShowPipo(SceneObject& cell) const {
    _popup->AddContent(cell);
    return *this;
}

const CommonPopupBuilder& CommonPopupBuilder::HideXButton() const {
    _popup->HideXButton();
    return *this;
}

const CommonPopupBuilder& CommonPopupBuilder::ShowWarning(const PopupText& text) const {
    _popup->ShowWarning(TextOf(text));
    return *this;
}

const CommonPopupBuilder& CommonPopupBuilder::ShowImage(const std::vector<Sprite*>& images) const {
    // Each sprite gets an object of its own, added in the order of the list; an empty list adds
    // nothing.
    for (Sprite* image : images) {
        auto& shown = SceneObject::Create<UIImage>("Image");
        shown.Sprite = image;
        _popup->AddContent(shown.Owner());
    }
    return *this;
}

CommonPopupWithCloseButtonBuilder CommonPopupBuilder::ShowCloseButton(const PopupText& close) const {
    // Shown at once, unlike the other buttons, so the builder it returns only has to wait for the
    // close. The handler holds the popup and not this builder, which may be gone when the player
    // taps.
    _popup->ShowButton(CommonPopupButtonType::Normal, TextOf(close), [&popup = *_popup] { popup.ClosePopup(); });
    return CommonPopupWithCloseButtonBuilder(_popup);
}

CommonPopupWithActionButtonBuilder CommonPopupBuilder::ShowActionButton(const PopupText& action) const {
    return ShowButtonWithType(action, CommonPopupButtonType::SingleAction);
}

CommonPopupWithActionButtonBuilder CommonPopupBuilder::ShowButtonWithType(const PopupText& action,
                                                                          CommonPopupButtonType type) const {
    return {_popup, {type, TextOf(action)}};
}

CommonPopupWithDoubleButtonBuilder CommonPopupBuilder::ShowActionButtonWithClose(const PopupText& action,
                                                                                 const PopupText& close) const {
    // The action has to be the first, since the waits run and report the first button. Closing by
    // the second gives Action2, and by the X button Cancel.
    return ShowDoubleButtonWithTypes(action, CommonPopupButtonType::Action1, close, CommonPopupButtonType::Normal);
}

CommonPopupWithDoubleButtonBuilder CommonPopupBuilder::ShowDoubleButtonWithTypes(const PopupText& button1,
                                                                                 CommonPopupButtonType type1,
                                                                                 const PopupText& button2,
                                                                                 CommonPopupButtonType type2) const {
    return {_popup, {type1, TextOf(button1)}, {type2, TextOf(button2)}};
}

CommonPopupWithInactiveButtonBuilder CommonPopupBuilder::ShowInactiveButton(const PopupText& action) const {
    return {_popup, TextOf(action)};
}

}
