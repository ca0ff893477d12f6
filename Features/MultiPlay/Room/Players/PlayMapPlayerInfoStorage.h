#pragma once

#include <string>

#include "Base/Records/PipoAppearance.h"
#include "Base/Types/PlayerKeys.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Injection/Argument.h"
#include "Features/MultiPlay/Room/Messages/NetworkWrapMessage.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Game {

struct PlayerInfo {
    std::string Name;
    Base::SerialTag SerialTag;
    // His own looks, which a team's costume does not change. None before he has been seen.
    std::optional<Base::PipoCostumeAppearance> PipoCostumeAppearance;
    // By the player of this device.
    bool IsMuted = false;
    Game::ProfileCardState ProfileCardState;
};

// Who the players of the room are. Those who have left stay known.
class PlayMapPlayerInfoStorage : public Object {
public:
    explicit PlayMapPlayerInfoStorage(Optional<const Model::UserRecord> user);

    void Register(const Mid& mid, std::string name, SerialTag serialTag, ProfileCardState profileCardState);
    // One without a name for whoever is not known.
    PlayerInfo& operator[](const Mid& mid) { return _playerInfos[mid]; }
    // Null for him.
    const PlayerInfo* TryGetPlayerInfo(const Mid& mid) const { return _playerInfos.Find(mid); }
    void SetPlayerPipoCostumeAppearance(const Mid& mid, const PipoCostumeAppearance& appearance) {
        _playerInfos[mid].PipoCostumeAppearance = appearance;
    }
    void SetMute(const Mid& mid, bool isMuted) { _playerInfos[mid].IsMuted = isMuted; }

private:
    Dictionary<Mid, PlayerInfo> _playerInfos;
};

}
