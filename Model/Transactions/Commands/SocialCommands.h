/*
 * Carries what players do for each other: following, visits, likes, logs and invitations. Commands
 * about another player name them by Mid, while the log lists and invitation commands have no such
 * field. The log lists are filtered and sorted during construction, so receivers can use them as
 * they are.
 */
#pragma once

#include <string_view>
#include <vector>

#include "Base/Records/CompositeKeys.h"
#include "Model/Records/Friends/FriendRecords.h"
#include "Model/Transactions/Command.h"

// What players do for each other.
namespace Nimb::Model {

// Names only the player. The number of follows is not part of it and travels in
// UpdateFollowUserCountCommand.
struct FollowUserCommand : ICommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    explicit FollowUserCommand(Base::Mid mid) : Mid(mid) {}
    Base::Mid Mid;
};
struct UnfollowUserCommand : ICommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    explicit UnfollowUserCommand(Base::Mid mid) : Mid(mid) {}
    Base::Mid Mid;
};
struct UpdateFollowUserCountCommand : ICommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    explicit UpdateFollowUserCountCommand(int followCount) : FollowCount(followCount) {}
    // The count itself, not a difference: 12 means twelve follows and not twelve more.
    int FollowCount;
};

// These two change nothing. Subscribers hear of them.
struct VisitHomeCommand : ICommand {
    explicit VisitHomeCommand(Base::Mid mid) : Mid(mid) {}
    Base::Mid Mid;
};
struct LikeVillageCommand : ICommand {
    explicit LikeVillageCommand(Base::Mid mid) : Mid(mid) {}
    Base::Mid Mid;
};

// Both leave out broken logs, and begin with the newest.
struct GetSocialLogListCommand : ICommand {
    // The records are built here, so the command does not keep the list of messages. An empty
    // list, or one with only broken logs, gives an empty vector and no error.
    explicit GetSocialLogListCommand(const ProtoList<Protocol::ProtoSocialLog2>& logs);
    std::vector<SocialLogRecord> SocialLogRecords;
};
struct GetGiftLogListCommand : ICommand {
    explicit GetGiftLogListCommand(const ProtoList<Protocol::ProtoGiftLog>& logs);
    std::vector<GiftLogRecord> GiftLogRecords;
};
// Of any player.
struct SocialLogSummaryCommand : ICommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    // The player is named by the caller and not read from the response, so the two must belong
    // together.
    SocialLogSummaryCommand(Base::Mid mid, const Protocol::ProtoGetSocialLogSummaryRes& response);
    Base::Mid Mid;
    Base::SocialLogSummary SocialLogSummary;
};

// Sets both parts of the invitation state. When only the score changed,
// UpdateFriendInvitationScoreCommand avoids having to know the flag.
struct UpdateFriendInvitationCommand : ICommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    UpdateFriendInvitationCommand(bool canUseInvitationCode, FriendInvitationScore score)
        : CanUseInvitationCode(canUseInvitationCode), Score(score) {}
    bool CanUseInvitationCode;
    FriendInvitationScore Score;
};
// Carries neither the code nor a score; it only tells that a code was used.
struct UseInvitationCodeCommand : ICommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {};
struct UpdateFriendInvitationScoreCommand : ICommand,
                                            CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    explicit UpdateFriendInvitationScoreCommand(FriendInvitationScore score) : Score(score) {}
    FriendInvitationScore Score;
};

}
