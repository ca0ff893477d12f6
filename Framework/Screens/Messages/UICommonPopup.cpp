#include "Framework/Screens/Messages/UICommonPopup.h"

#include "Base/Scenes/SceneObjects.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Screens/Popups/PopupExits.h"

namespace Nimb::Framework {

namespace {
const RegisterScreen<UICommonPopup> registeredUICommonPopup("UICommonPopup");
}

void UICommonPopup::Initialize(const std::string& title) {
    _title->Text = title;
    SetGOActive(*_description, false);
    SetGOActive(*_buttonNormal, false);
    SetGOActive(*_buttonAction1, false);
    _tcs = {};
}

void UICommonPopup::ShowDescription(const std::string& text) {
    _description->Text = text;
    SetGOActive(*_description, true);
}

void UICommonPopup::ShowNormalButton(const std::string& text, std::function<void()> onClick) {
    _buttonNormalText->Text = text;
    _onClickNormal = std::move(onClick);
    SetGOActive(*_buttonNormal, true);
}

void UICommonPopup::ShowAction1Button(const std::string& text, std::function<void()> onClick) {
    _buttonAction1Text->Text = text;
    _onClickAction1 = std::move(onClick);
    SetGOActive(*_buttonAction1, true);
}

void UICommonPopup::ClosePopup() { PopupUtils::ExitNearestPopupAsync(Owner()); }

Task<> UICommonPopup::WaitAsync() {
    co_await _tcs.GetTask();
    co_await NextFrame();
}

void UICommonPopup::Describe(ComponentRecord<UICommonPopup>& record) {
    record.Field<&UICommonPopup::_title>();
    record.Field<&UICommonPopup::_description>();
    record.Field<&UICommonPopup::_buttonAction1>();
    record.Field<&UICommonPopup::_buttonAction1Text>();
    record.Field<&UICommonPopup::_buttonNormal>();
    record.Field<&UICommonPopup::_buttonNormalText>();
    record.Operation("HandleOnClickNormal", &UICommonPopup::HandleOnClickNormal);
    record.Operation("HandleOnClickAction1", &UICommonPopup::HandleOnClickAction1);
}

}
