/*
 * Asks the player whether to go to the Pipo gacha panel and moves there after a yes. Both public
 * methods share AskAsync and differ in the question and in how they call the move service.
 */
#include "Game/Flows/Prompts/ForceUIMovePopupOpener.h"

#include "Base/Types/PlayEventType.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Game/Openers/Guides.h"
#include "Game/Popups/CommonPopupOpener.h"

namespace Nimb::Game {

Task<bool> ForceUIMovePopupOpener::AskAsync(TextKey description) {
    const bool isWanted = co_await _commonPopupOpener.OpenYesNoPopupAsync(
        ForceUIMoveTextKeys::AskMovePipoGachaPanelTitle, std::move(description),
        ForceUIMoveTextKeys::AskMovePipoGachaPanelButton);
    // The opener may have gone while the question was open, so its members are used only after
    // this check.
    if (!isWanted || !IsAlive()) co_return false;
    if (!_forceUIMoveService) _alert.Pop_NotYetImplemented();
    // True also promises that the optional service is there, so the callers use it without a test
    // of their own.
    co_return static_cast<bool>(_forceUIMoveService);
}

Task<> ForceUIMovePopupOpener::AskAndGoToPipoGachaPanelAsync() {
    if (!co_await AskAsync(ForceUIMoveTextKeys::AskMovePipoGachaPanelDesc)) co_return;
    // Move returns false when it could not go there, and only then does the alert below appear.
    if (_forceUIMoveService->Move(PlayEventType::PipoGachaCount, false)) co_return;
    _alert.Pop(ForceUIMoveTextKeys::AlertCanNotMovePipoGachaPanel);
}

Task<> ForceUIMovePopupOpener::AskAndGoToPipoGachaPanelForSecretUnlockAsync() {
    if (!co_await AskAsync(ForceUIMoveTextKeys::AskMovePipoGachaPanelForSecretUnlockDesc)) co_return;
    _forceUIMoveService->Move(PlayEventType::PipoGachaCount, true);
}

}
