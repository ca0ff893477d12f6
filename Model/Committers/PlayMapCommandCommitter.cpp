/*
 * Carries out play map commands on the record set of play maps and on a registry of likes. Most
 * commands add, change or remove a record by its guid, while a like goes to the registry and does
 * not touch the records here.
 */
#include "Data/Preferences/Likes.h"
#include "Model/Committers/CommitterRegistry.h"
#include "Model/Transactions/Commands/PlayMapCommands.h"

namespace Nimb::Model {

namespace {

class PlayMapCommandCommitter : public Object, public ICommandCommitter {
public:
    PlayMapCommandCommitter(PlayMapInfoRecordSet& playMaps, PlayMapLikeRegistry& likes)
        : _playMaps(playMaps), _likes(likes) {}

    std::vector<CommitMethod> IterateCommitMethods() override {
        return {
            BuildCommitMethod(
                [this](const CreatePlayMapCommand& command) { _playMaps.Add(command.PlayMapInfoRecord); }),
            BuildCommitMethod([this](const UpdatePlayMapCommand& command) {
                // The guid inside the new data finds the record, which is then updated in place
                // instead of being replaced. The play map must have been added before.
                _playMaps[command.PlayMapInfoRecord.PlayMapGuid]->Update(command.PlayMapInfoRecord);
            }),
            BuildCommitMethod([this](const PublishPlayMapCommand& command) {
                // Changes the status alone. The published time arrives with a command of its own,
                // so neither may rely on the other having run.
                _playMaps[command.PlayMapGuid]->Status = PlayMapStatus::Published;
            }),
            BuildCommitMethod([this](const UpdatePlayMapPublishedTimeCommand& command) {
                _playMaps[command.PlayMapGuid]->UpdatePublishedTime(command.PublishedTime);
            }),
            BuildCommitMethod([this](const DeletePlayMapCommand& command) { _playMaps.Remove(command.PlayMapGuid); }),
            BuildCommitMethod(
                [this](const IncreasePlayMapUnlockSlotCountCommand&) { _playMaps.IncreaseUnlockSlotCount(); }),
            BuildCommitMethod(
                [this](const LikePlayMapCommand& command) { _likes.Add(command.PlayMapGuid, command.IsLike); }),
        };
    }

private:
    PlayMapInfoRecordSet& _playMaps;
    PlayMapLikeRegistry& _likes;
};

const RegisterCommitter<PlayMapCommandCommitter> registeredPlayMapCommandCommitter;

}

}
