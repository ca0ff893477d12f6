/*
 * Runs the menu of the play screen and the label with the room's code. The menu adds its own
 * closing to each listed button, apart from whatever else the button does. The label settles on
 * starting whether there is a code at all, and otherwise takes its whole object off the screen.
 */
#include "Features/MultiPlay/Mode/Screen/UIMultiPlayMenuPopupPresenter.h"

#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Platform/Device.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Model/Records/PlayMaps/PlayRoomInfoRecord.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIMultiPlayMenuPopupPresenter> registeredMenuPopup;
const RegisterComponent<UIPlayMapCodePresenter> registeredPlayMapCode;

}

void UIMultiPlayMenuPopupPresenter::OnStart() {
    for (const Handle<Button>& button : _button) button->OnClick.AddListener([this] { Close(); });
}

void UIMultiPlayMenuPopupPresenter::Close() { Framework::PopupUtils::ExitNearestPopupAsync(Owner()); }

void UIMultiPlayMenuPopupPresenter::HandleClickTakePhotoButton() {
    // Raising the event without listeners would do nothing visible, so the player gets a notice
    // instead. The call below is made in either case.
    if (!_eventBus->OnHandleOpenCameraPanel.HasListeners()) _alert->Pop_NotYetImplemented();
    _eventBus->OnHandleOpenCameraPanel();
}

void UIMultiPlayMenuPopupPresenter::Describe(ComponentRecord<UIMultiPlayMenuPopupPresenter>& record) {
    using Self = UIMultiPlayMenuPopupPresenter;
    record.Fields<&Self::_button>();
    record.Injects<&Self::_eventBus, &Self::_alert>();
    record.Operations<&Self::Close, &Self::HandleClickTakePhotoButton>();
}

void UIPlayMapCodePresenter::OnStart() {
    // The record is optional, so its presence is tested before the code is read.
    const bool hasCode = _playRoomInfoRecord && !_playRoomInfoRecord->PlayCode.empty();
    if (hasCode) _text->Text = "#" + _playRoomInfoRecord->PlayCode;
    Owner().SetActive(hasCode);
}

void UIPlayMapCodePresenter::HandleOnClickPlayCodeToClipboard() {
    // Needs a room record, and OnStart switches the object off without one. The copied code lacks
    // the sign that the label puts before it: a label "#AB12" gives "AB12".
    Clipboard::SetText(_playRoomInfoRecord->PlayCode);
    _alert->Pop(PlaySquareTextKeys::CopyPlayCodeAlertText);
}

void UIPlayMapCodePresenter::Describe(ComponentRecord<UIPlayMapCodePresenter>& record) {
    using Self = UIPlayMapCodePresenter;
    record.Fields<&Self::_text>();
    record.Injects<&Self::_playRoomInfoRecord, &Self::_alert>();
    record.Operations<&Self::HandleOnClickPlayCodeToClipboard>();
}

}
