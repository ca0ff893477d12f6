#include "Framework/Screens/Messages/CommonPopupBuilder.h"

#include "Framework/Screens/Messages/UICommonPopup.h"

namespace Nimb::Framework {

namespace {

Task<bool> WaitForChoiceAsync(UICommonPopup& popup, std::string action, std::string close) {
    // The buttons may outlive this flow.
    const auto isChosen = std::make_shared<bool>(false);
    popup.ShowAction1Button(action, [&popup, isChosen] {
        *isChosen = true;
        popup.ClosePopup();
    });
    popup.ShowNormalButton(close, [&popup] { popup.ClosePopup(); });
    co_await popup.WaitAsync();
    co_return *isChosen;
}

}

Task<> CommonPopupWithCloseButtonBuilder::WaitAsync() const { return _popup->WaitAsync(); }

Task<bool> CommonPopupWithDoubleButtonBuilder::WaitAsync() const {
    return WaitForChoiceAsync(*_popup, _action, _close);
}

CommonPopupBuilder::CommonPopupBuilder(UICommonPopup& popup, const std::string& title) : _popup(popup) {
    popup.Initialize(title);
}

const CommonPopupBuilder& CommonPopupBuilder::ShowDescription(const std::string& text) const {
    _popup->ShowDescription(text);
    return *this;
}

CommonPopupWithCloseButtonBuilder CommonPopupBuilder::ShowCloseButton(const std::string& close) const {
    _popup->ShowNormalButton(close, [&popup = *_popup] { popup.ClosePopup(); });
    return CommonPopupWithCloseButtonBuilder(_popup);
}

CommonPopupWithDoubleButtonBuilder CommonPopupBuilder::ShowActionButtonWithClose(std::string action,
                                                                                 std::string close) const {
    return {_popup, std::move(action), std::move(close)};
}

}
