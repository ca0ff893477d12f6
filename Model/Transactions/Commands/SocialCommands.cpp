/*
 * Builds the social commands that have to read protocol messages. Log lists pass through one
 * template that drops incomplete entries, turns the rest into records and sorts them. The summary
 * is converted by Protocol::FromProto.
 */
#include "Model/Transactions/Commands/SocialCommands.h"

#include <algorithm>

#include "Model/Records/Wire/Users.h"
#include "Protocol/Conversions.h"
#include "Protocol/Services/CommunityService.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

namespace {

// Protobuf returns an empty string for a text field that was not set and 0 for a number. These
// checks therefore also catch logs where a field is missing.
bool IsValid(const Protocol::ProtoSocialLog2& log) {
    return !log.sendermid().empty() && !log.sociallogtypekey().empty();
}
bool IsValid(const Protocol::ProtoGiftLog& log) { return !log.sendermid().empty() && log.blockkey() != 0; }

// Record is named by the caller and Message is deduced from the list. A new kind of log needs its
// IsValid overload above this template, where the call is looked up.
template <class Record, class Message>
std::vector<Record> ReadNewestFirst(const ProtoList<Message>& logs) {
    std::vector<Record> records;
    for (const Message& log : logs) {
        // Checked before the record is built, so no record is made from an incomplete log.
        if (IsValid(log)) records.emplace_back(log);
    }
    // Stable, so logs of the same time keep the order of the server: times 10, 30a, 30b become
    // 30a, 30b, 10.
    std::ranges::stable_sort(records, std::greater(), &Record::CreatedTime);
    return records;
}

}

GetSocialLogListCommand::GetSocialLogListCommand(const ProtoList<Protocol::ProtoSocialLog2>& logs)
    : SocialLogRecords(ReadNewestFirst<SocialLogRecord>(logs)) {}

GetGiftLogListCommand::GetGiftLogListCommand(const ProtoList<Protocol::ProtoGiftLog>& logs)
    : GiftLogRecords(ReadNewestFirst<GiftLogRecord>(logs)) {}

SocialLogSummaryCommand::SocialLogSummaryCommand(Base::Mid mid, const Protocol::ProtoGetSocialLogSummaryRes& response)
    : Mid(mid), SocialLogSummary(Protocol::FromProto(response)) {}

}
