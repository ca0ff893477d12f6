/*
 * Opens the communication popup of the room on a click, by way of one flow that the button keeps
 * for all its clicks.
 */
#include "Features/MultiPlay/Screens/Talk/UIOpenChatButton.h"

#include "Features/MultiPlay/Room/Display/MultiPlayInGamePopupOpener.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIOpenChatButton> registeredUIOpenChatButton;
}

void UIOpenChatButton::HandleOnClick() {
    _opening.Run([this] { return _inGamePopupOpener->OpenCommunicationPopupAsync({}); });
}

void UIOpenChatButton::Describe(ComponentRecord<UIOpenChatButton>& record) {
    using Self = UIOpenChatButton;
    record.Injects<&Self::_inGamePopupOpener>();
    record.Operations<&Self::HandleOnClick>();
}

}
