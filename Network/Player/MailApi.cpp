/*
 * Asks whether new mail has come, fetches the current and the past mail, and claims attachments.
 * The two lists go back to the caller as plain responses, while a claim also builds a transaction
 * that books the items.
 */
#include "Network/Player/MailApi.h"

#include "Network/Requests/SenderUtils.h"
#include "Network/World/ApiRequests.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Network {

Task<CheckNewMailIndirectApiResult> MailApi::CheckNewMailIndirectAsync(MailGuid lastAdMailGuid,
                                                                       UtcTime lastAdMailSendTime) {
    Protocol::ProtoCheckNewMailReq request;
    // The id and the send time describe the same advertisement mail, so callers must pass them as
    // a pair.
    request.set_lastadvertisementmailguid(lastAdMailGuid.ToString());
    request.set_lastadvertisementmailsendunixtime(lastAdMailSendTime.GetValue());
    return TrySendIndirect(*_sender, Rpcs::CheckNewMail, request);
}

Task<std::shared_ptr<const Protocol::ProtoGetMailListRes>> MailApi::GetMailListAsync() {
    return Send(*_sender, Rpcs::GetMailList, {});
}

Task<std::shared_ptr<const Protocol::ProtoGetPastMailListRes>> MailApi::GetPastMailListAsync() {
    return Send(*_sender, Rpcs::GetPastMailList, {});
}

Task<ReceiveMailItemsApiResult> MailApi::ReceiveMailItemsAsync(std::vector<MailGuid> mails,
                                                               std::optional<std::string> adContextId) {
    Protocol::ProtoReceiveMailItemsReq request;
    for (const auto& mail : mails) request.add_mailguid(mail.ToString());
    // Without a context the field stays unset. An empty string still counts as present and is set,
    // so pass nullopt for a claim without an advertisement.
    if (adContextId) request.set_adcontextid(*adContextId);
    return TrySend<ReceiveMailItemsError>(
        *_sender, Rpcs::ReceiveMailItems, std::move(request), [](const auto& response, UtcTime requestTime) {
            CommandList commands;
            AddItemUpdate(commands, response, FireUIChangeSignalFlag::All, requestTime);
            return Transaction(TransactionType::OpenMailAttachments, std::move(commands));
        });
}

}
