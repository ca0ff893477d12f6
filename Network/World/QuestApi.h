/*
 * Declares the quest calls as an interface and the class that sends them. Callers depend on
 * IQuestApi and await a task whose result wraps the server's response, or an empty message where
 * there is nothing to return.
 */
#pragma once

#include "Base/Records/QuestKeys.h"
#include "Base/Types/PlayEventType.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"
#include "Network/World/Fwd.h"

namespace Nimb::Network {

using StartQuestGroupApiResult = SendResult<Protocol::ProtoStartQuestGroupRes>;
using CompleteQuestMemberApiResult = SendResult<Protocol::ProtoCompleteQuestMemberRes>;
using SetTutorialFlagApiResult = SendResult<Protocol::Empty>;
using UserQuestActionCompleteApiResult = SendResult<Protocol::Empty>;

struct IQuestApi {
    // Tells how a member came to its end. It selects the type of the resulting transaction and is
    // not sent to the server.
    enum class Completion { Played, Skipped };

    virtual ~IQuestApi() = default;
    virtual Task<StartQuestGroupApiResult> StartQuestGroupAsync(QuestGroupKey key) = 0;
    // The key names the member being finished; the response may start the next one in the same
    // transaction.
    virtual Task<CompleteQuestMemberApiResult> CompleteQuestMemberAsync(QuestKey key, Completion completion) = 0;
    virtual Task<SetTutorialFlagApiResult> SetTutorialFlagAsync(int flagIndex) = 0;
    // The player did something that only the client can see.
    virtual Task<UserQuestActionCompleteApiResult> UserQuestActionCompleteAsync(PlayEventType event) = 0;
};

// Adds no state of its own: the constructors are inherited from Api, and so is the sender used by
// the methods. Interfaces lists the interface the class is offered under, so a further interface
// would have to be added there as well as to the base classes.
class QuestApi : public Api, public IQuestApi {
public:
    using Interfaces = Types<IQuestApi>;
    using Api::Api;

    Task<StartQuestGroupApiResult> StartQuestGroupAsync(QuestGroupKey key) override;
    Task<CompleteQuestMemberApiResult> CompleteQuestMemberAsync(QuestKey key, Completion completion) override;
    Task<SetTutorialFlagApiResult> SetTutorialFlagAsync(int flagIndex) override;
    Task<UserQuestActionCompleteApiResult> UserQuestActionCompleteAsync(PlayEventType event) override;
};

}
