#include "Framework/Screens/Messages/CommonPopupBuilder.h"

#include "Engine/Interface/UIImage.h"

namespace Nimb::Framework {

namespace {

// The place of the button that has closed the popup, or how many there are.
Task<std::size_t> WaitForButtonAsync(Handle<UICommonPopup> shown, std::vector<CommonPopupButton> buttons,
                                     std::function<void()> firstAction) {
    // Closed before anybody has waited for it.
    if (!shown) co_return buttons.size();
    UICommonPopup& popup = *shown;
    // The buttons may outlive this flow.
    const auto chosen = std::make_shared<std::size_t>(buttons.size());
    for (std::size_t i = 0; i < buttons.size(); ++i) {
        popup.ShowButton(buttons[i].Type, buttons[i].Text, [&popup, chosen, i, firstAction] {
            *chosen = i;
            if (i == 0 && firstAction) firstAction();
            popup.ClosePopup();
        });
    }
    co_await popup.WaitAsync();
    co_return *chosen;
}

}

Task<> CommonPopupWithCloseButtonBuilder::WaitAsync() const { return _popup ? _popup->WaitAsync() : Task<>(); }

Task<bool> CommonPopupWithButtonsBuilder::WaitAsync() const {
    const Task<std::size_t> choice = WaitForButtonAsync(_popup, _buttons, {});
    co_return co_await choice == 0;
}

Task<CommonPopupResult> CommonPopupWithButtonsBuilder::WaitWithCancelAsync() const {
    const Task<std::size_t> choice = WaitForButtonAsync(_popup, _buttons, {});
    co_return static_cast<CommonPopupResult>(std::min(co_await choice, std::size_t{2}));
}

Task<> CommonPopupWithButtonsBuilder::WaitAsync(std::function<void()> action) const {
    co_await WaitForButtonAsync(_popup, _buttons, std::move(action));
}

CommonPopupBuilder::CommonPopupBuilder(UICommonPopup& popup, const std::string& title) : _popup(popup) {
    popup.Initialize(title);
}

const CommonPopupBuilder& CommonPopupBuilder::ShowDescription(const std::string& text) const {
    _popup->ShowDescription(text);
    return *this;
}

const CommonPopupBuilder& CommonPopupBuilder::ShowSubDescription(const std::string& text) const {
    _popup->ShowSubDescription(text);
    return *this;
}

const CommonPopupBuilder& CommonPopupBuilder::ShowSubDescription(const std::string& text, float fontSize) const {
    _popup->SetSubDescriptionFontSize(fontSize);
    return ShowSubDescription(text);
}

const CommonPopupBuilder& CommonPopupBuilder::ShowPipo(SceneObject& cell) const {
    _popup->AddContent(cell);
    return *this;
}

const CommonPopupBuilder& CommonPopupBuilder::HideXButton() const {
    _popup->HideXButton();
    return *this;
}

const CommonPopupBuilder& CommonPopupBuilder::ShowWarning(const std::string& text) const {
    _popup->ShowWarning(text);
    return *this;
}

const CommonPopupBuilder& CommonPopupBuilder::ShowImage(const std::vector<Sprite*>& images) const {
    for (Sprite* image : images) {
        auto& shown = SceneObject::Create<UIImage>("Image");
        shown.Sprite = image;
        _popup->AddContent(shown.Owner());
    }
    return *this;
}

CommonPopupWithCloseButtonBuilder CommonPopupBuilder::ShowCloseButton(const std::string& close) const {
    _popup->ShowButton(CommonPopupButtonType::Normal, close, [&popup = *_popup] { popup.ClosePopup(); });
    return CommonPopupWithCloseButtonBuilder(_popup);
}

CommonPopupWithButtonsBuilder CommonPopupBuilder::ShowButtons(std::vector<CommonPopupButton> buttons) const {
    return {_popup, std::move(buttons)};
}

CommonPopupWithButtonsBuilder CommonPopupBuilder::ShowActionButton(std::string action) const {
    return ShowButtons({{CommonPopupButtonType::SingleAction, std::move(action)}});
}

CommonPopupWithButtonsBuilder CommonPopupBuilder::ShowActionButtonWithClose(std::string action,
                                                                            std::string close) const {
    return ShowButtons(
        {{CommonPopupButtonType::Action1, std::move(action)}, {CommonPopupButtonType::Normal, std::move(close)}});
}

CommonPopupWithButtonsBuilder CommonPopupBuilder::ShowActionButtonsWithClose(std::string action1, std::string action2,
                                                                             std::string close) const {
    return ShowButtons({{CommonPopupButtonType::Action1, std::move(action1)},
                        {CommonPopupButtonType::Action2, std::move(action2)},
                        {CommonPopupButtonType::Normal, std::move(close)}});
}

CommonPopupWithCloseButtonBuilder CommonPopupBuilder::ShowInactiveButton(const std::string& text,
                                                                         std::function<void()> onClick) const {
    _popup->ShowButton(CommonPopupButtonType::Inactive, text, std::move(onClick));
    return CommonPopupWithCloseButtonBuilder(_popup);
}

}
