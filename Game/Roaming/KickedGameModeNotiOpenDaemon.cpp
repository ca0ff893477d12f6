/*
 * Notes the current mode when a kick is announced, and warns the player when a mode change reports
 * that same key again. The registry carries the key from the one event to the other, and a key is
 * removed once handled, so it gives at most one warning. The constructor and Dispose tie the
 * object to both sources of events.
 */
#include "Game/Roaming/KickedGameModeNotiOpenDaemon.h"

#include "Base/Types/KeySets.h"
#include "Data/Preferences/SeenMarks.h"
#include "Data/Texts/Keys/BuildModeTextKeys.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Framework/System/IPrompt.h"
#include "Game/Modes/GameModeManager.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

namespace {

// Empty for modes that lose nothing.
std::optional<TextKey> FindMessage(const GameModeKey& key) {
    if (key == GameModeKeys::VillageEdit) return VillageEditModeTextKeys::NotSavedBeforeEditBySessionKick;
    const bool isBuilding = key == GameModeKeys::BuildTutorialMode || key == GameModeKeys::BlueprintBuildMode;
    return isBuilding ? std::optional<TextKey>(BuildModeTextKeys::NotSavedBeforeEditBySessionKick) : std::nullopt;
}

}

KickedGameModeNotiOpenDaemon::KickedGameModeNotiOpenDaemon(Network::ISender& sender,
                                                           const GameModeManager& gameModeManager,
                                                           GameEventBus& gameEventBus,
                                                           KickedGameModeKeyRegistry& kickedGameModeKeyRegistry,
                                                           Optional<IPrompt> prompt)
    : _sender(sender),
      _gameModeManager(gameModeManager),
      _gameEventBus(gameEventBus),
      _kickedGameModeKeyRegistry(kickedGameModeKeyRegistry),
      _prompt(prompt) {
    sender.RegisterListener(*this);
    gameEventBus.OnGameModeChanged.Add(*this, &KickedGameModeNotiOpenDaemon::HandleOnChangedGameMode);
}

Task<> KickedGameModeNotiOpenDaemon::BeforeKick(std::exception_ptr, Guid) {
    // Outside of a mode there is nothing to note.
    if (const auto mode = _gameModeManager.CurrentGameModeKey()) _kickedGameModeKeyRegistry.Add(*mode);
    return {};
}

void KickedGameModeNotiOpenDaemon::HandleOnChangedGameMode(const GameModeKey& gameModeKey) {
    // Changes to other modes leave the noted key waiting: after a kick in VillageEdit, a change to
    // VillageExplore shows nothing and keeps the note.
    if (!_kickedGameModeKeyRegistry.Contains(gameModeKey)) return;
    const std::optional<TextKey> message = FindMessage(gameModeKey);
    if (message && _prompt) PromptUtils::PromptAsync(*_prompt, BuildModeTextKeys::FailedToSaveTitle, *message);
    // Also reached when the mode has no message or there is no prompt, so the key does not stay
    // behind.
    _kickedGameModeKeyRegistry.Remove(gameModeKey);
}

void KickedGameModeNotiOpenDaemon::Dispose() {
    _sender.UnregisterListener(*this);
    _gameEventBus.OnGameModeChanged.Remove(*this, &KickedGameModeNotiOpenDaemon::HandleOnChangedGameMode);
}

}
