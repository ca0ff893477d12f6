#pragma once

#include <optional>
#include <string>

#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Features/MultiPlay/Mode/Fwd.h"
#include "Game/Openers/PlayMaps.h"
#include "Model/Records/PlayMaps/PlayRoomInfoRecord.h"

namespace Nimb::Data {
class TextRepo;
}
namespace Nimb::Framework {
class PopupStack;
struct ILoadingFlag;
}
namespace Nimb::Network {
struct IMultiPlayApi;
}

namespace Nimb::Game {

class GameModeManager;
class InterruptionLock;
class MultiPlayNetworkCreator;
class VillageMoveAnimationService;
class WorldMoveService;

// Takes the player from wherever he is onto a play map. When that fails he is at home, or where he was, his seat is
// free again, and whoever asked hears of it.
class MultiPlayModeStarter : public Object, public IPlayMapTestStarter {
public:
    using Interfaces = Types<IPlayMapTestStarter>;

    struct Services {
        Container& Scene;
        GameModeManager& Modes;
        InterruptionLock& Interruptions;
        WorldMoveService& Moves;
        VillageMoveAnimationService& Cover;
        const ICoordTranslator& Coords;
        const PipoControlModeInputFactory& Inputs;
        MultiPlayNetworkCreator& Network;
        Network::IMultiPlayApi& MultiPlayApi;
        const Data::TextRepo& Texts;
        Framework::ILoadingFlag& Loading;
        Framework::PopupStack& Popups;
    };

    explicit MultiPlayModeStarter(const Services& services) : _services(services) {}

    // He has a seat, and his connection with the room is there. The address of the map's file came with the seat. What
    // was on the screen has to end before he leaves, if there is anything to wait for.
    Task<> StartGuestAsync(PlayRoomInfoRecord playRoomInfoRecord, std::optional<PlayMapInfoRecord> playMapInfoRecord,
                           std::string mapPathUrl, Task<> exitTask = {});
    // Whoever is connected without a game server has nothing to enter.
    static Task<> StartLocalGuestAsync() { return {}; }
    // Room and player in one process.
    Task<> StartAsync(EditedPlayMap map) override;

private:
    struct Entry;

    Task<> JoinAsync(PlayRoomInfoRecord room, std::optional<PlayMapInfoRecord> map, std::string mapPathUrl,
                     Task<> exitTask);
    Task<> PlayAsync(std::shared_ptr<const Entry> entry, Task<> exitTask);
    Task<> EnterAsync(std::shared_ptr<const Entry> entry);
    void Bind(Container& mode, const Entry& entry) const;

    const Services _services;
};

}
