#pragma once

#include <optional>
#include <vector>

#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Features/Mail/Fwd.h"
#include "Model/Records/Mails/MailContent.h"
#include "Model/Transactions/ItemUpdateCommitResult.h"

namespace Nimb::Game {

struct AcceptMailResult {
    Model::ItemUpdateCommitResult ItemUpdateCommitResult;
    // All that is in the box now.
    std::vector<MailContent> Mails;
};

struct IMailBoxServant {
    virtual ~IMailBoxServant() = default;
    // Both give nothing when the server knows none of these mails any more. The context names an advertisement that the
    // player has watched for it.
    virtual Task<std::optional<AcceptMailResult>> TryAcceptMailAsync(MailGuid mailId,
                                                                     std::optional<std::string> adContextId) = 0;
    virtual Task<std::optional<AcceptMailResult>> TryAcceptAllMailAsync(std::vector<MailGuid> mailIds) = 0;
    // Advertisements first, then the newest.
    virtual Task<std::vector<MailContent>> GetMailListAsync() = 0;
    // What was taken or has expired, the last first.
    virtual Task<std::vector<MailContent>> GetMailLogListAsync() = 0;
};

class MailBoxServant : public Object, public IMailBoxServant {
public:
    using Interfaces = Types<IMailBoxServant>;

    MailBoxServant(Network::IMailApi& mailApi, Transactor& transactor, UnreadMailStatusUpdater& unreadMailStatus)
        : _mailApi(mailApi), _transactor(transactor), _unreadMailStatus(unreadMailStatus) {}

    Task<std::optional<AcceptMailResult>> TryAcceptMailAsync(MailGuid mailId,
                                                             std::optional<std::string> adContextId) override;
    Task<std::optional<AcceptMailResult>> TryAcceptAllMailAsync(std::vector<MailGuid> mailIds) override;
    Task<std::vector<MailContent>> GetMailListAsync() override;
    Task<std::vector<MailContent>> GetMailLogListAsync() override;

private:
    Task<std::optional<AcceptMailResult>> AcceptAsync(std::vector<MailGuid> mailIds,
                                                      std::optional<std::string> adContextId);

    Network::IMailApi& _mailApi;
    Transactor& _transactor;
    UnreadMailStatusUpdater& _unreadMailStatus;
};

}
