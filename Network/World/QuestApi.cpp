/*
 * Sends quest and tutorial progress to the server and turns the answers into model transactions.
 * Starting a group and completing a member both read the next quest's detail from the response and
 * share AddStarted for it. The other two calls get nothing back to read, so their commands are
 * built from the captured arguments.
 */
#include "Network/World/QuestApi.h"

#include "Model/Records/Quests/QuestRecord.h"
#include "Model/Transactions/Commands/AccountCommands.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Network/Requests/SenderUtils.h"
#include "Protocol/Services/UserService.pb.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

namespace {

// The detail supplies the group key and the quest data, but the member has to come from the
// caller: the first one for a new group, the one in progress after a completion.
void AddStarted(CommandList& commands, const Protocol::ProtoQuestDetailInfo& detail, QuestMemberIndex member) {
    commands.Add<StartQuestCommand>(
        QuestRecord(QuestKey(QuestGroupKey(detail.questgroupkey()), member), detail.detailjsonstr()));
}

Transaction CreateCompleted(QuestKey key, TransactionType type, const Protocol::ProtoCompleteQuestMemberRes& response) {
    QuestGroupProgress progress;
    // front() must not be called on an empty value. Without a flag, progress keeps its default
    // state.
    if (!response.updatedflag().empty()) progress = QuestGroupProgress::Parse(response.updatedflag().front());
    CommandList commands;
    commands.Add<CompleteQuestCommand>(progress.IsCompleted, key);
    // Completing comes first in the list, then the start of the next member. That start needs both
    // a member in progress and its detail; if either is missing, only the completion is added.
    if (progress.OnProgress && response.has_detail()) AddStarted(commands, response.detail(), *progress.OnProgress);
    RewardGroup reward = RewardGroup::Parse(response.questcompleterewardsjsonstr());
    // An empty reward adds no command, so a ReceiveRewardCommand in the transaction means there is
    // something to receive.
    if (!reward.IsEmpty()) commands.Add<ReceiveRewardCommand>(std::move(reward));
    return Transaction(type, std::move(commands));
}

}

Task<StartQuestGroupApiResult> QuestApi::StartQuestGroupAsync(QuestGroupKey key) {
    Protocol::ProtoStartQuestGroupReq request;
    request.set_questgroupkey(key.GetValue());
    return Send(*_sender, Rpcs::StartQuestGroup, request, [](const Protocol::ProtoStartQuestGroupRes& response) {
        CommandList commands;
        if (response.has_detail()) AddStarted(commands, response.detail(), QuestMemberIndex::First);
        return Transaction(TransactionType::StartQuestGroup, std::move(commands));
    });
}

// Only the group key is sent. The member in the key is used locally, by the command that completes
// it.
Task<CompleteQuestMemberApiResult> QuestApi::CompleteQuestMemberAsync(QuestKey key, Completion completion) {
    Protocol::ProtoCompleteQuestMemberReq request;
    request.set_questgroupkey(key.Group.GetValue());
    // Skipping differs from playing only in the transaction type. The request and the commands are
    // the same for both.
    const auto type =
        completion == Completion::Skipped ? TransactionType::SkipQuestMember : TransactionType::CompleteQuestMember;
    return Send(*_sender, Rpcs::CompleteQuestMember, request,
                [key, type](const Protocol::ProtoCompleteQuestMemberRes& response) {
                    return CreateCompleted(key, type, response);
                });
}

Task<SetTutorialFlagApiResult> QuestApi::SetTutorialFlagAsync(int flagIndex) {
    Protocol::ProtoSetTutorialGuideFlagReq request;
    request.set_flagindex(flagIndex);
    return Send(*_sender, Rpcs::SetTutorialGuideFlag, request, [flagIndex] {
        return Transaction::Of<SetTutorialFlagCommand>(TransactionType::SetTutorialFlag, flagIndex);
    });
}

Task<UserQuestActionCompleteApiResult> QuestApi::UserQuestActionCompleteAsync(PlayEventType event) {
    Protocol::ProtoUserQuestActionCompleteReq request;
    // The event is sent as text from EnumName, so that text is part of what the server has to
    // understand.
    request.set_questtriggerkey(EnumName(event));
    return Send(*_sender, Rpcs::UserQuestActionComplete, request, [event] {
        return Transaction::Of<IncreaseCollectingDetailCommand>(TransactionType::UserQuestActionComplete, event);
    });
}

}
