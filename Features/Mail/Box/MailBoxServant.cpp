/*
 * Fetches and accepts mails over the network and turns them from protocol messages into mail
 * contents in display order. Both ways of accepting end in AcceptAsync, which commits what the
 * server granted and returns the box as it is afterwards. Accepting and listing also pass the
 * current mails to the unread status, while the log of past mails leaves it alone.
 */
#include "Features/Mail/Box/MailBoxServant.h"

#include <algorithm>

#include "Base/Records/RewardItems.h"
#include "Base/Types/Value.h"
#include "Engine/Records/Json.h"
#include "Features/Mail/Box/UnreadMailStatusUpdater.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/MailApi.h"
#include "Protocol/Entities/Mail.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

namespace {

MailContent::MailType GetMailType(Protocol::ProtoMail::ProtoMailKind kind) {
    switch (kind) {
        case Protocol::ProtoMail::NORMAL: return MailContent::MailType::Reward;
        case Protocol::ProtoMail::ADVERTISEMENT: return MailContent::MailType::Advertisement;
        // An unknown kind throws, and since BuildMails catches nothing, no list is built from that
        // answer.
        default: ThrowOutOfRange("kind", kind);
    }
}

RewardGroup ReadReward(const std::string& json) {
    // An empty string is not valid JSON, so it must not reach the parser.
    if (json.empty()) return RewardGroup::Empty;
    const auto items = Json::Read<std::optional<RewardItems>>(json);
    // A missing value and a value without items both become the empty group, so callers see one
    // kind of nothing.
    return items && !items->IsEmpty() ? items->ToRewardGroup() : RewardGroup::Empty;
}

MailContent BuildMailContent(const Protocol::ProtoMail& mail) {
    return {.Id = MailGuid(mail.mailguid()),
            .Type = GetMailType(mail.mailkind()),
            .Sender = SelfLocalizedText::Deserialize(mail.sender()),
            .Text = SelfLocalizedText::Deserialize(mail.body()),
            .Reward = ReadReward(mail.rewarditemsjsonstring()),
            .ReceivedItems = mail.isreceiveditems(),
            .SentTime = UtcTime(mail.sendunixtime()),
            .ExpireTime = UtcTime(mail.expireunixtime()),
            .MoveToPastMailTime = UtcTime(mail.movetopastmaillistunixtime()),
            .PipoPresetKey = PipoPresetKey(mail.pipopresetkey())};
}

std::vector<MailContent> BuildMails(const ProtoList<Protocol::ProtoMail>& mails) {
    std::vector<MailContent> list;
    for (const Protocol::ProtoMail& mail : mails) list.push_back(BuildMailContent(mail));
    return list;
}

std::vector<MailContent> CreateMailList(const ProtoList<Protocol::ProtoMail>& mails) {
    std::vector<MailContent> list = BuildMails(mails);
    // Compares the type first and the time within a type, both descending. An advertisement sent
    // at 100 comes before rewards sent at 300 and 200. This leans on the order of the MailType
    // values, so changing that order changes the box. Mails with equal pairs keep the server's
    // order.
    std::ranges::stable_sort(list, std::greater(),
                             [](const MailContent& mail) { return std::pair(mail.Type, mail.SentTime); });
    return list;
}

// A taken mail ends when it moves to the past list, any other when it expires.
UtcTime EndOf(const MailContent& mail) { return mail.ReceivedItems ? mail.MoveToPastMailTime : mail.ExpireTime; }

}

Task<std::optional<AcceptMailResult>> MailBoxServant::TryAcceptMailAsync(MailGuid mailId,
                                                                         std::optional<std::string> adContextId) {
    return AcceptAsync({mailId}, std::move(adContextId));
}

Task<std::optional<AcceptMailResult>> MailBoxServant::TryAcceptAllMailAsync(std::vector<MailGuid> mailIds) {
    return AcceptAsync(std::move(mailIds), std::nullopt);
}

Task<std::optional<AcceptMailResult>> MailBoxServant::AcceptAsync(std::vector<MailGuid> mailIds,
                                                                  std::optional<std::string> adContextId) {
    // Happens before the request, and so also when no response comes back.
    _unreadMailStatus.ForgetRewards();
    const auto [answer, commits] =
        co_await CommitAsync(_transactor, _mailApi.ReceiveMailItemsAsync(std::move(mailIds), std::move(adContextId)));
    const auto response = answer.TryGetResponse();
    // Without a response the unread status gets no new list here.
    if (!response) co_return std::nullopt;
    _unreadMailStatus.UpdateMails(response->mails());
    co_return AcceptMailResult{{response->itemupdateresult(), commits}, CreateMailList(response->mails())};
}

Task<std::vector<MailContent>> MailBoxServant::GetMailListAsync() {
    const auto response = co_await _mailApi.GetMailListAsync();
    _unreadMailStatus.UpdateMails(response->mails());
    co_return CreateMailList(response->mails());
}

Task<std::vector<MailContent>> MailBoxServant::GetMailLogListAsync() {
    const auto response = co_await _mailApi.GetPastMailListAsync();
    std::vector<MailContent> mails = BuildMails(response->pastmails());
    // Sorted by the end and not by the sending: a mail taken with a move time of 500 precedes one
    // that expired at 400, even if it was sent earlier.
    std::ranges::stable_sort(mails, std::greater(), &EndOf);
    co_return mails;
}

}
