/*
 * Reads a room from its server message, checking the status on the way, and later refreshes the
 * player count alone.
 */
#include "Model/Records/PlayMaps/PlayRoomInfoRecord.h"

#include "Base/Types/Value.h"
#include "Data/Texts/RichTextHelper.h"
#include "Protocol/Entities/MultiMode.pb.h"

namespace Nimb::Model {

PlayRoomStatus Unmarshal(Protocol::ProtoMultiModePlayRoomStatus status) {
    // A message can carry a number that the enum does not define, and the cast below would let it
    // through unnoticed. The cast also relies on both enums having the same numbers, so they must
    // change together.
    if (!Protocol::ProtoMultiModePlayRoomStatus_IsValid(status)) ThrowOutOfRange("status", status);
    return static_cast<PlayRoomStatus>(status);
}

PlayRoomInfoRecord::PlayRoomInfoRecord(const Protocol::ProtoMultiModePlayRoomInfo& info)
    : ClusterName(info.clustername()),
      PlayRoomGuid(Base::PlayRoomGuid::Parse(info.playroomguid())),
      PlayMapGuid(Base::PlayMapGuid::Parse(info.playmapguid())),
      RoomStatus(Unmarshal(info.roomstatus())),
      RoomName(RichTextHelper::AsWritten(info.roomname())),
      CurrentPlayerCount(info.currentplayercount()),
      MaxPlayerCount(info.maxplayercount()),
      OwnerMid(info.ownermid()),
      CreateUnixTimeMilliSec(info.createunixtimemillisec()),
      PlayCode(info.roomcode()) {}

void PlayRoomInfoRecord::Update(const Protocol::ProtoMultiModePlayRoomInfo& info) {
    CurrentPlayerCount = info.currentplayercount();
}

}
