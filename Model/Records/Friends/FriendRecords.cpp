/*
 * Copies the server's friend messages into plain records. Both kinds of log fill the same base
 * with sender and creation time, which lets LogRecordRepo sort and count either kind by time.
 */
#include "Model/Records/Friends/FriendRecords.h"

#include "Protocol/Services/CommunityService.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

FriendInvitationRecord::FriendInvitationRecord(const Protocol::ProtoGetFriendInviteEventInfoRes& response)
    : CanUseInvitationCode(response.iscanuseinvitecode()), Score(response.lastinvitepoint()) {}

SocialLogRecord::SocialLogRecord(const Protocol::ProtoSocialLog2& log)
    : ISocialLogRecord{Mid(log.sendermid()), UtcTime(log.createunixtime())}, SocialLogTypeKey(log.sociallogtypekey()) {}

GiftLogRecord::GiftLogRecord(const Protocol::ProtoGiftLog& log)
    : ISocialLogRecord{Mid(log.sendermid()), UtcTime(log.createunixtime())}, BlockKey(log.blockkey()) {}

}
