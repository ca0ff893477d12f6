/*
 * Commits social commands: follows, visits, social and gift logs, village likes and friend
 * invitations. One class serves them all and builds its list of methods from three helpers,
 * grouped by subject. The following state lives in two places, a cache of changes per user and a
 * plain count, and follow commands must change both. The user record is only read, to tell the
 * player's own village from others.
 */
#include "Model/Committers/CommitterRegistry.h"
#include "Model/Events/FollowUserUpdateCache.h"
#include "Model/Records/Friends/FriendRecords.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Model/Transactions/Commands/SocialCommands.h"

namespace Nimb::Model {

namespace {

class SocialCommandCommitter : public Object, public ICommandCommitter {
public:
    SocialCommandCommitter(FollowUserUpdateCache& followCache, SocialLogRecordRepo& socialLogs,
                           GiftLogRecordRepo& giftLogs, FollowingCountRecord& followingCount,
                           FriendInvitationRecord& invitation, VillageLikeCountRecord& villageLikes,
                           const UserRecord& user)
        : _followCache(followCache),
          _socialLogs(socialLogs),
          _giftLogs(giftLogs),
          _followingCount(followingCount),
          _invitation(invitation),
          _villageLikes(villageLikes),
          _user(user) {}

    std::vector<CommitMethod> IterateCommitMethods() override {
        auto methods = FollowMethods();
        // The helper's vector is a temporary that lives until the end of this statement, long
        // enough to move its elements out. The iterators that the algorithm returns are not used.
        std::ranges::move(LogMethods(), std::back_inserter(methods));
        std::ranges::move(InvitationMethods(), std::back_inserter(methods));
        return methods;
    }

private:
    std::vector<CommitMethod> FollowMethods() {
        return {
            BuildCommitMethod([this](const FollowUserCommand& command) {
                // The cache notes the change for this user and the count is raised separately, so
                // both lines are needed. From a count of 4, a follow gives 5 and an unfollow gives
                // 4 again.
                _followCache.AddFollowUser(command.Mid);
                _followingCount.UpdateFollowingCount(_followingCount.FollowingCount + 1);
            }),
            BuildCommitMethod([this](const UnfollowUserCommand& command) {
                _followCache.AddUnfollowUser(command.Mid);
                _followingCount.UpdateFollowingCount(_followingCount.FollowingCount - 1);
            }),
            BuildCommitMethod([this](const UpdateFollowUserCountCommand& command) {
                // Sets an absolute number, in contrast to the steps of one above, and so overrides
                // whatever they added up to.
                _followingCount.UpdateFollowingCount(command.FollowCount);
            }),
            BuildCommitMethod([](const VisitHomeCommand&) {}),
            BuildCommitMethod([](const LikeVillageCommand&) {}),
        };
    }

    std::vector<CommitMethod> LogMethods() {
        return {
            BuildCommitMethod(
                [this](const GetSocialLogListCommand& command) { _socialLogs.Set(command.SocialLogRecords); }),
            BuildCommitMethod([this](const GetGiftLogListCommand& command) { _giftLogs.Set(command.GiftLogRecords); }),
            BuildCommitMethod([this](const SocialLogSummaryCommand& command) {
                // A summary can be about any user's village, but the record holds the player's own
                // likes. A summary for another Mid is therefore dropped without an error.
                if (command.Mid == _user.Mid) _villageLikes.Update(command.SocialLogSummary.VillageLikeCount);
            }),
        };
    }

    std::vector<CommitMethod> InvitationMethods() {
        return {
            BuildCommitMethod([this](const UpdateFriendInvitationCommand& command) {
                // Replaces both fields together. The score command below leaves the right to use a
                // code as it is.
                _invitation.CanUseInvitationCode = command.CanUseInvitationCode;
                _invitation.Score = command.Score;
            }),
            BuildCommitMethod([this](const UseInvitationCodeCommand&) {
                // Counts on from the present score, so a score of 2 becomes 3. The player cannot
                // use another code until an UpdateFriendInvitationCommand allows it.
                ++_invitation.Score;
                _invitation.CanUseInvitationCode = false;
            }),
            BuildCommitMethod(
                [this](const UpdateFriendInvitationScoreCommand& command) { _invitation.Score = command.Score; }),
        };
    }

    FollowUserUpdateCache& _followCache;
    SocialLogRecordRepo& _socialLogs;
    GiftLogRecordRepo& _giftLogs;
    FollowingCountRecord& _followingCount;
    FriendInvitationRecord& _invitation;
    VillageLikeCountRecord& _villageLikes;
    const UserRecord& _user;
};

const RegisterCommitter<SocialCommandCommitter> registeredSocialCommandCommitter;

}

}
