/*
 * Adds the talk, ranking and map pin parts of multiplayer to the container and to the game mode,
 * and registers the signs they use. PlayMapTalks gives each player who spawns a component for
 * speech bubbles. PlayMapPins keeps one marker for each other player while the room's UI state
 * allows it. Both work from the spawn events of the room's event bus.
 */
#include "Features/MultiPlay/Screens/PlayMapScreens.h"
#include "Base/Types/KeySets.h"
#include "Engine/DefaultScreens/IconCatalog.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Templates.h"
#include "Features/MultiPlay/Room/Display/MultiPlayUIState.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayEventBus.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayRoomInstaller.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/MultiPlay/Screens/Ranking/LeaderboardPanelOpener.h"
#include "Features/MultiPlay/Screens/Talk/MultiPlayCommunicationBehaviour.h"
#include "Features/MultiPlay/Screens/Talk/MultiPlayCommunicationBubbleBehaviour.h"
#include "Features/MultiPlay/Screens/Talk/MultiPlayPrivateMessage.h"
#include "Features/PipoControl/Things/MapMarkers.h"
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
const RegisterModePart<PlayMapPins> registeredPlayMapPins(GameModeKeys::MultiPlay);

}

void PlayMapTalks::OnStart() {
    _spawns = _multiPlayEventBus->OnSpawnedPlayer.Subscribe([this](MultiPlayPipoController& player) {
        // Goes on the player's own object and is made through the container, which can supply what
        // it injects.
        InstantiateComponent2<MultiPlayCommunicationBubbleBehaviour>(*_container, player.Owner());
    });
}

void PlayMapTalks::Describe(ComponentRecord<PlayMapTalks>& record) {
    using Self = PlayMapTalks;
    record.Injects<&Self::_multiPlayEventBus, &Self::_container, &Self::_communicationBehaviour>();
}

void PlayMapPins::OnStart() {
    _news += _multiPlayEventBus->OnSpawnedPlayer.Subscribe([this](MultiPlayPipoController& player) {
        // While pins are hidden nothing is added here; OnChangedEnabled marks everybody present
        // once they are shown again.
        if (IsVisible) Mark(player);
    });
    // Erasing a player who has no pin, such as oneself, does nothing.
    _news += _multiPlayEventBus->OnUnSpawnedPlayer.Subscribe(
        [this](MultiPlayPipoController& player) { _pins.erase(&player); });
    _news += _multiPlayUIState->Subscribe([this](bool isVisible) { SetVisible(isVisible); });
}

void PlayMapPins::OnChangedEnabled(bool value) {
    // Cleared in both cases: hiding needs no more than this, and showing starts from an empty map,
    // so a second call with true leaves no outdated pins.
    _pins.clear();
    if (!value) return;
    for (const auto& player : _room->PlayerPipos()) Mark(*player);
}

void PlayMapPins::Mark(MultiPlayPipoController& player) {
    // The player himself gets no pin. The check sits here because both the spawn event and the
    // rebuild come through this method.
    if (player.GetMid() == _room->OwnMid()) return;
    // The map holds the subscription that Add returns, so the entry's life decides the marker's.
    // Marking the same player again replaces his entry.
    _pins[&player] = _markers->Add({.Target = player.GetTransform(), .Pin = "UIMapPin_Player"});
}

void PlayMapPins::Describe(ComponentRecord<PlayMapPins>& record) {
    using Self = PlayMapPins;
    record.Injects<&Self::_multiPlayEventBus, &Self::_multiPlayUIState, &Self::_room, &Self::_markers>();
}

}
