#pragma once

#include <functional>
#include <string>
#include <variant>
#include <vector>

#include "Base/Types/PlayerTypes.h"
#include "Data/Texts/FormattedTextKey.h"
#include "Engine/Core/Object.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Screens/Messages/UICommonPopup.h"

namespace Nimb::Framework {

// What a popup says, or the key under which that is found at once.
using PopupText = std::variant<std::string, FormattedTextKey>;

// How the player has left a popup. Cancel stands for all ways but the first two buttons.
enum class CommonPopupResult { Action1, Action2, Cancel };

struct CommonPopupButton {
    CommonPopupButtonType Type;
    std::string Text;
};

// All common popups end here: they may always be closed without a choice.
// Builders are mostly gone before the player has chosen, so a wait uses no member after its first step.
class CommonPopupWithButtonsBuilder {
protected:
    CommonPopupWithButtonsBuilder(Handle<UICommonPopup> popup, std::vector<CommonPopupButton> buttons)
        : _popup(std::move(popup)), _buttons(std::move(buttons)) {}
    // The first button runs the action before it closes the popup.
    Task<CommonPopupResult> ChooseAsync(std::function<void()> firstAction = {}) const;

    Handle<UICommonPopup> _popup;
    std::vector<CommonPopupButton> _buttons;
};

class CommonPopupWithCloseButtonBuilder {
public:
    explicit CommonPopupWithCloseButtonBuilder(Handle<UICommonPopup> popup) : _popup(std::move(popup)) {}
    // Completes when the popup is closed.
    Task<> WaitAsync() const;

private:
    Handle<UICommonPopup> _popup;
};

class CommonPopupWithActionButtonBuilder : CommonPopupWithButtonsBuilder {
public:
    CommonPopupWithActionButtonBuilder(Handle<UICommonPopup> popup, CommonPopupButton button)
        : CommonPopupWithButtonsBuilder(std::move(popup), {std::move(button)}) {}
    // True only when the button has closed the popup.
    Task<bool> WaitAsync() const;
    // The button runs it before it closes the popup.
    Task<> WaitAsync(std::function<void()> action) const;
};

class CommonPopupWithDoubleButtonBuilder : CommonPopupWithButtonsBuilder {
public:
    CommonPopupWithDoubleButtonBuilder(Handle<UICommonPopup> popup, CommonPopupButton button1,
                                       CommonPopupButton button2)
        : CommonPopupWithButtonsBuilder(std::move(popup), {std::move(button1), std::move(button2)}) {}
    // True only when the first button has closed the popup.
    Task<bool> WaitAsync() const;
    // The first button runs it before it closes the popup.
    Task<> WaitAsync(std::function<void()> action) const;
    Task<CommonPopupResult> WaitWithCancelAsync() const;
};

class CommonPopupWithTripleButtonBuilder : CommonPopupWithButtonsBuilder {
public:
    CommonPopupWithTripleButtonBuilder(Handle<UICommonPopup> popup, std::string action1, std::string action2,
                                       std::string close);
    Task<CommonPopupResult> WaitAsync() const { return ChooseAsync(); }
    // The popup stays open while the player tries them.
    Task<> WaitAsync(std::function<void()> action1, std::function<void()> action2) const;
};

class CommonPopupWithInactiveButtonBuilder {
public:
    CommonPopupWithInactiveButtonBuilder(Handle<UICommonPopup> popup, std::string text)
        : _popup(std::move(popup)), _text(std::move(text)) {}
    // The click tells why it does nothing else. The popup stays open.
    Task<> WaitAsync(std::function<void()> onInactiveClick) const;

private:
    Handle<UICommonPopup> _popup;
    std::string _text;
};

// Fills a common popup step by step, and waits for the player:
//     co_await builder.ShowDescription(message).ShowCloseButton(ok).WaitAsync();
class CommonPopupBuilder {
public:
    CommonPopupBuilder(const TextRepo& textRepo, UICommonPopup& popup, const PopupText& title);

    UICommonPopup& Popup() const { return *_popup; }
    bool IsOpen() const { return static_cast<bool>(_popup); }
    std::string TextOf(const PopupText& text) const;

    const CommonPopupBuilder& ShowDescription(const PopupText& text) const;
    const CommonPopupBuilder& ShowSubDescription(const PopupText& text) const;
    const CommonPopupBuilder& ShowSubDescription(const PopupText& text, float fontSize) const;
    // In the font of that language, such as for names of languages.
    const CommonPopupBuilder& ShowSubDescription(const PopupText& text, float fontSize, NimbLanguage language) const;
    const CommonPopupBuilder& ShowWarning(const PopupText& text) const;
    const CommonPopupBuilder& ShowImage(const std::vector<Sprite*>& images) const;
    // The popup takes the cell.
    const CommonPopupBuilder& ShowPipo(SceneObject& cell) const;
    const CommonPopupBuilder& HideXButton() const;

    CommonPopupWithCloseButtonBuilder ShowCloseButton(const PopupText& close) const;
    CommonPopupWithActionButtonBuilder ShowActionButton(const PopupText& action) const;
    CommonPopupWithActionButtonBuilder ShowButtonWithType(const PopupText& action, CommonPopupButtonType type) const;
    CommonPopupWithDoubleButtonBuilder ShowActionButtonWithClose(const PopupText& action, const PopupText& close) const;
    // Their waits throw an ArgumentOutOfRangeException for any but the normal and the two action buttons.
    CommonPopupWithDoubleButtonBuilder ShowDoubleButtonWithTypes(const PopupText& button1, CommonPopupButtonType type1,
                                                                 const PopupText& button2,
                                                                 CommonPopupButtonType type2) const;
    CommonPopupWithInactiveButtonBuilder ShowInactiveButton(const PopupText& action) const;

private:
    const TextRepo* _textRepo;
    Handle<UICommonPopup> _popup;
};

}
