/*
 * Connects the play screen with the room's popups and with the end of the mode. The button
 * handlers pass straight on to the injected popup opener and keep no state. Apart from them, a
 * lost connection is turned into an ordinary exit request, so it takes the same way out as a
 * player's own wish.
 */
#include "Features/MultiPlay/Mode/Screen/MultiPlayActivity.h"

#include "Engine/DefaultScreens/IconCatalog.h"
#include "Features/MultiPlay/Room/Display/MultiPlayInGamePopupOpener.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayEventBus.h"
#include "Game/Modes/GameModeExits.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<MultiPlayActivity> registeredMultiPlayActivity;
const RegisterSign chatSign("Glyph_PlayChat", 0xF369), codeSign("Glyph_PlayCode", 0xF30B);

}

void MultiPlayActivity::OnAwake() {
    // Subscribes on awaking and not in a constructor, because the injected pointers are still null
    // when the object is made.
    _end = _multiPlayEventBus->OnDisconnectClient.Subscribe([this] { _gameModeExit->RequestExit(); });
}

void MultiPlayActivity::HandleOnOpenCommunicationPopup() {
    // The opener gets the list of objects along with the call; the other two popups need none.
    _multiPlayInGamePopupOpener->OpenCommunicationPopupAsync(_chatPopupHideList);
}
void MultiPlayActivity::HandleOnOpenHostPopup() { _multiPlayInGamePopupOpener->OpenHostPopupAsync(); }
void MultiPlayActivity::HandleOnOpenMenuPopup() { _multiPlayInGamePopupOpener->OpenMenuPopupAsync(); }

void MultiPlayActivity::Describe(ComponentRecord<MultiPlayActivity>& record) {
    using Self = MultiPlayActivity;
    record.Fields<&Self::_chatPopupHideList>();
    record.Injects<&Self::_gameModeExit, &Self::_multiPlayEventBus, &Self::_multiPlayInGamePopupOpener>();
    record.Operations<&Self::HandleOnOpenCommunicationPopup, &Self::HandleOnOpenHostPopup,
                      &Self::HandleOnOpenMenuPopup>();
}

}
