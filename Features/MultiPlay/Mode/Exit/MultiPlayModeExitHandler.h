#pragma once

#include <optional>

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Task.h"
#include "Features/MultiPlay/Mode/Fwd.h"
#include "Game/Modes/GameModeExits.h"
#include "Game/Openers/PlayMaps.h"

namespace Nimb::Data {
class PlayMapLikeRegistry;
}
namespace Nimb::Network {
struct IMultiPlayApi;
}

namespace Nimb::Game {

class VillageMoveAnimationService;
class WorldMoveService;

// Takes the player out of a room, once: home and to the square where rooms are found, or back to the editor whose map
// he has tried.
class MultiPlayModeExitHandler : public Object, public IGameModeExitHandler {
public:
    struct Services {
        VillageMoveAnimationService& Cover;
        WorldMoveService& Moves;
        Network::IMultiPlayApi& MultiPlayApi;
        MultiPlayEventBus& EventBus;
        const Data::PlayMapLikeRegistry& Likes;
        Named<Mid, "PlayerMid"> Player;
        Optional<IPlaySquareOpener> PlaySquare;
        Optional<IPlayMapEditorOpener> Editor;
    };

    explicit MultiPlayModeExitHandler(const Services& services);

    // A room of the server, with what is known of its map.
    void Init(std::optional<PlayMapInfoRecord> playMapInfoRecord) { _playMapInfoRecord = std::move(playMapInfoRecord); }
    void Init(EditedPlayMap tested) { _playMapEditInfo = std::move(tested); }
    // He has arrived. Whoever wants to leave before that does so then.
    void Open();
    void HandleExitRequest(const GameModeKey& gameModeKey) override;

private:
    Task<> ExitAsync();
    Task<> GoHomeAsync();
    Task<> ReturnToEditorAsync();
    AfterPlayRoom FindWhatIsNext() const;

    const Services _services;
    std::optional<PlayMapInfoRecord> _playMapInfoRecord;
    std::optional<EditedPlayMap> _playMapEditInfo;
    bool _hasArrived = false;
    bool _isExitRequest = false;
    bool _isServerKickExit = false;
    bool _isConnectionLost = false;
    Subscriptions _news;
};

}
