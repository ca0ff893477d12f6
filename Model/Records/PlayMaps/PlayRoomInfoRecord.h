#pragma once

#include <string>

#include "Base/Types/PlayMapKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/TimeValues.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Model {

enum class PlayRoomStatus { None, Creating, CreatingFailed, Ready, Playing, Finished };

// Throws an ArgumentOutOfRangeException for a status that this client does not know.
PlayRoomStatus Unmarshal(Protocol::ProtoMultiModePlayRoomStatus status);

// Where players meet to play a map.
struct PlayRoomInfoRecord {
    // The servers that run it.
    std::string ClusterName;
    Base::PlayRoomGuid PlayRoomGuid;
    Base::PlayMapGuid PlayMapGuid;
    PlayRoomStatus RoomStatus = PlayRoomStatus::None;
    std::string RoomName;
    int CurrentPlayerCount = 0;
    int MaxPlayerCount = 0;
    Mid OwnerMid;
    UtcTime CreateUnixTimeMilliSec;
    // What players type to join.
    std::string PlayCode;

    PlayRoomInfoRecord() = default;
    // Throws a FormatException for a broken GUID.
    explicit PlayRoomInfoRecord(const Protocol::ProtoMultiModePlayRoomInfo& info);
    // Only the number of players changes while the room is shown.
    void Update(const Protocol::ProtoMultiModePlayRoomInfo& info);
};

}
