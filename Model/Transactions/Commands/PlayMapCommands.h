/*
 * Describes changes to the player's games as plain command objects that are filled by their
 * constructors. Creating and updating turn a whole protocol message into a record, while
 * publishing, liking and deleting only name the game by its GUID. The work on the stored games is
 * done by whoever receives the command.
 */
#pragma once

#include <memory>

#include "Model/Records/PlayMaps/PlayMapInfoRecord.h"
#include "Model/Transactions/Command.h"

// The games that the player makes and likes.
namespace Nimb::Model {

struct CreatePlayMapCommand : ICommand {
    explicit CreatePlayMapCommand(const Protocol::ProtoMultiModePlayMapInfo& info)
        : PlayMapInfoRecord(std::make_shared<Model::PlayMapInfoRecord>(info)) {}
    // Becomes the player's own.
    std::shared_ptr<Model::PlayMapInfoRecord> PlayMapInfoRecord;
};
// Unlike CreatePlayMapCommand, this holds its record by value, so the record lives and dies with
// the command.
struct UpdatePlayMapCommand : ICommand {
    explicit UpdatePlayMapCommand(const Protocol::ProtoMultiModePlayMapInfo& info) : PlayMapInfoRecord(info) {}
    // Model:: is needed because the member has the same name as its type and hides it inside the
    // struct.
    Model::PlayMapInfoRecord PlayMapInfoRecord;
};
struct PublishPlayMapCommand : ICommand {
    explicit PublishPlayMapCommand(Base::PlayMapGuid guid) : PlayMapGuid(guid) {}
    Base::PlayMapGuid PlayMapGuid;
};
struct UpdatePlayMapPublishedTimeCommand : ICommand {
    UpdatePlayMapPublishedTimeCommand(Base::PlayMapGuid guid, UtcTime time) : PlayMapGuid(guid), PublishedTime(time) {}
    Base::PlayMapGuid PlayMapGuid;
    UtcTime PublishedTime;
};
struct DeletePlayMapCommand : ICommand {
    explicit DeletePlayMapCommand(Base::PlayMapGuid guid) : PlayMapGuid(guid) {}
    Base::PlayMapGuid PlayMapGuid;
};
// Has no fields: the type itself is the whole message, so the size of the step is not told here.
struct IncreasePlayMapUnlockSlotCountCommand : ICommand {};
struct LikePlayMapCommand : ICommand {
    LikePlayMapCommand(Base::PlayMapGuid guid, bool isLike) : PlayMapGuid(guid), IsLike(isLike) {}
    Base::PlayMapGuid PlayMapGuid;
    // False takes a like back, so both directions share one command.
    bool IsLike;
};

}
