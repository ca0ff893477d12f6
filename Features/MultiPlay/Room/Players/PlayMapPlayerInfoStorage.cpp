/*
 * Keeps one entry per player id, beginning with this device's own user if there is one.
 */
#include "Features/MultiPlay/Room/Players/PlayMapPlayerInfoStorage.h"

#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

PlayMapPlayerInfoStorage::PlayMapPlayerInfoStorage(Optional<const Model::UserRecord> user) {
    if (user) Register(user->Mid, user->Name, user->SerialTag, {});
}

void PlayMapPlayerInfoStorage::Register(const Mid& mid, std::string name, SerialTag serialTag,
                                        ProfileCardState profileCardState) {
    // Registering a known player again renews these three fields but keeps his mute and costume.
    PlayerInfo& info = _playerInfos[mid];
    info.Name = std::move(name);
    info.SerialTag = serialTag;
    info.ProfileCardState = profileCardState;
}

}
