/*
 * Declares the mail calls: a check for news, two lists and the claim of attachments. The check and
 * the claim have result types of their own, whereas the lists return the bare response.
 */
#pragma once

#include <optional>

#include "Base/Types/PlayerKeys.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Player/Fwd.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"

namespace Nimb::Network {

using CheckNewMailIndirectApiResult = TrySendIndirectResponse<Protocol::ProtoCheckNewMailRes>;
// The refusal that a claim can report: a mail that does not exist. It is part of the result type
// below, so callers of ReceiveMailItemsAsync should handle it.
enum class ReceiveMailItemsError { SVR_ERROR_54300_MAIL_NOT_EXIST };
using ReceiveMailItemsApiResult = TrySendResult<Protocol::ProtoReceiveMailItemsRes, ReceiveMailItemsError>;

struct IMailApi {
    virtual ~IMailApi() = default;
    // Whether there is mail since the newest advertisement that the player has.
    virtual Task<CheckNewMailIndirectApiResult> CheckNewMailIndirectAsync(MailGuid lastAdMailGuid,
                                                                          UtcTime lastAdMailSendTime) = 0;
    // Takes no position or page. The class keeps no copy, so the caller holds the list.
    virtual Task<std::shared_ptr<const Protocol::ProtoGetMailListRes>> GetMailListAsync() = 0;
    // Sends a request separate from GetMailListAsync. Neither call merges the two lists.
    virtual Task<std::shared_ptr<const Protocol::ProtoGetPastMailListRes>> GetPastMailListAsync() = 0;
    // The context names an advertisement that the player has watched for it.
    virtual Task<ReceiveMailItemsApiResult> ReceiveMailItemsAsync(std::vector<MailGuid> mails,
                                                                  std::optional<std::string> adContextId) = 0;
};

class MailApi : public Api, public IMailApi {
public:
    using Interfaces = Types<IMailApi>;
    using Api::Api;

    Task<CheckNewMailIndirectApiResult> CheckNewMailIndirectAsync(MailGuid lastAdMailGuid,
                                                                  UtcTime lastAdMailSendTime) override;
    Task<std::shared_ptr<const Protocol::ProtoGetMailListRes>> GetMailListAsync() override;
    Task<std::shared_ptr<const Protocol::ProtoGetPastMailListRes>> GetPastMailListAsync() override;
    // One context covers the whole batch of mails, so it cannot be tied to a single mail within
    // the list.
    Task<ReceiveMailItemsApiResult> ReceiveMailItemsAsync(std::vector<MailGuid> mails,
                                                          std::optional<std::string> adContextId) override;
};

}
