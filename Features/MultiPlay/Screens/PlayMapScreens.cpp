#include "Features/MultiPlay/Screens/PlayMapScreens.h"
#include "Base/Types/KeySets.h"
#include "Engine/DefaultScreens/IconCatalog.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Templates.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayEventBus.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayRoomInstaller.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/MultiPlay/Screens/Ranking/LeaderboardPanelOpener.h"
#include "Features/MultiPlay/Screens/Talk/MultiPlayCommunicationBehaviour.h"
#include "Features/MultiPlay/Screens/Talk/MultiPlayCommunicationBubbleBehaviour.h"
#include "Features/MultiPlay/Screens/Talk/MultiPlayPrivateMessage.h"
#include "Game/Modes/ModeParts.h"

namespace Nimb::Game {

namespace {

void BindScreens(Container& container) {
    container.BindInterfacesAndSelfSingle<MultiPlayPrivateMessage>();
    container.BindInterfacesAndSelfSingle<MultiPlayCommunicationBehaviour>();
    container.BindInterfacesAndSelfSingle<LeaderboardPanelOpener>();
}

const RegisterSign sendSign("Glyph_SendLine", 0xF48A);
const RegisterSign muteSign("Glyph_MutePlayer", 0xF581);
const RegisterSign leadersSign("Glyph_Leaders", 0xF279);
const RegisterSign variablesSign("Glyph_Variables", 0xF199);
const RegisterPlayMapPart registeredPlayMapScreens(&BindScreens);
const RegisterModePart<PlayMapTalks> registeredPlayMapTalks(GameModeKeys::MultiPlay);

}

void PlayMapTalks::OnStart() {
    _spawns = _multiPlayEventBus->OnSpawnedPlayer.Subscribe([this](MultiPlayPipoController& player) {
        InstantiateComponent2<MultiPlayCommunicationBubbleBehaviour>(*_container, player.Owner());
    });
}

void PlayMapTalks::Describe(ComponentRecord<PlayMapTalks>& record) {
    using Self = PlayMapTalks;
    record.Injects<&Self::_multiPlayEventBus, &Self::_container, &Self::_communicationBehaviour>();
}

}
