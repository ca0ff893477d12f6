#include "Engine/Injection/Container.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Samples/GameScreens.h"

// Plays the sounds of the game for those who make them.
namespace Nimb::Samples {

namespace {

const RegisterGameScreens jukeBox("juke-box", [](Engine::Container& container) {
    container.Resolve<Framework::PopupOpener>().OpenAsync("UIJukeBoxPopup");
});

}

}
