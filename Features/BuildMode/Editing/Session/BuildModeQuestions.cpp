/*
 * Opens the session's popups and keeps a handle to the latest, which Dispose closes unless it is
 * gone already or the application is quitting.
 */
#include "Features/BuildMode/Editing/Session/BuildModeQuestions.h"

#include "Base/Scenes/EngineApp.h"
#include "Game/Popups/CommonPopupOpener.h"

namespace Nimb::Game {

Framework::CommonPopupBuilder BuildModeQuestions::Open(const Framework::PopupText& title) {
    const Framework::CommonPopupBuilder builder = _popups.Open(title);
    _question = builder.Popup();
    return builder;
}

void BuildModeQuestions::Dispose() {
    if (_question && !ApplicationState::IsQuitting()) _question->ClosePopup();
}

}
