#pragma once

#include "Data/Preferences/SeenMarks.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Roaming/Fwd.h"
#include "Network/Requests/ISender.h"

namespace Nimb::Game {

// Remembers which mode the player was in when the game had to begin anew, and tells him in the next run that his work
// there was lost.
class KickedGameModeNotiOpenDaemon : public Object, public Network::IExchangeEventListener, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    KickedGameModeNotiOpenDaemon(Network::ISender& sender, const GameModeManager& gameModeManager,
                                 GameEventBus& gameEventBus, KickedGameModeKeyRegistry& kickedGameModeKeyRegistry,
                                 Optional<IPrompt> prompt);

    Task<> BeforeKick(std::exception_ptr error, Guid requestId) override;
    void HandleOnChangedGameMode(const GameModeKey& gameModeKey);
    void Dispose() override;

private:
    Network::ISender& _sender;
    const GameModeManager& _gameModeManager;
    GameEventBus& _gameEventBus;
    KickedGameModeKeyRegistry& _kickedGameModeKeyRegistry;
    const Optional<IPrompt> _prompt;
};

}
