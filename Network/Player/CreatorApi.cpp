/*
 * Handles a creator's rewards, grade and studio summary, and looks up the licence of a given
 * player. The first three calls keep the model's grade, experience and last rewarded experience in
 * step with the replies, while the licence lookup only returns data. The last rewarded experience
 * is written by all three of those calls, so a change to its meaning touches each of them.
 */
#include "Network/Player/CreatorApi.h"

#include "Model/Transactions/Commands/CreatorCommands.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/World/ApiRequests.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Network {

Task<ReceiveCreatorRewardApiResult> CreatorApi::ReceiveCreatorRewardAsync(CreatorExp exp) {
    Protocol::ProtoReceiveCreatorRewardReq request;
    request.set_rewardcreatorexpkey(exp.GetValue());
    return Send(*_sender, Rpcs::ReceiveCreatorReward, request, [exp](const auto& response, UtcTime requestTime) {
        CommandList commands;
        AddItemUpdate(commands, response, FireUIChangeSignalFlag::None, requestTime);
        // The request names the reward by its experience key, and the same key becomes the last
        // rewarded one, set after the items are added.
        commands.Add<UpdateCreatorLastRewardedExpCommand>(exp);
        return Transaction(TransactionType::ReceiveCreatorReward, std::move(commands));
    });
}

Task<GradeUpCreatorApiResult> CreatorApi::GradeUpCreatorAsync(CreatorGrade grade) {
    Protocol::ProtoGradeUpCreatorReq request;
    // The grade travels as the name of its enum value, so renaming a value in CreatorGrade would
    // change what is sent.
    request.set_targetcreatorgrade(EnumName(grade));
    return Send(*_sender, Rpcs::GradeUpCreator, request,
                [grade](const Protocol::ProtoGradeUpCreatorRes& response, UtcTime requestTime) {
                    CommandList commands;
                    AddItemUpdate(commands, response, FireUIChangeSignalFlag::All, requestTime);
                    commands.Add<UpdateCreatorGradeCommand>(grade);
                    // Unlike the grade, which is the one asked for, this value comes from the
                    // reply.
                    commands.Add<UpdateCreatorLastRewardedExpCommand>(CreatorExp(response.lastrewardedcreatorexpkey()));
                    return Transaction(TransactionType::GradeUpCreator, std::move(commands));
                });
}

Task<GetCreatorStudioSummaryApiResult> CreatorApi::GetCreatorStudioSummaryAsync() {
    return Send(*_sender, Rpcs::GetCreatorStudioSummary, {},
                [](const Protocol::ProtoGetCreatorStudioSummaryRes& response) {
                    const auto& creator = response.creatorlicenseinfo().userinfo().simpleuser();
                    CommandList commands;
                    // Protobuf getters return a default message for a part that was not set, so
                    // the reference above is valid either way. This check keeps the defaults from
                    // overwriting the stored grade and experience.
                    if (response.creatorlicenseinfo().userinfo().has_simpleuser()) {
                        commands.Add<UpdateCreatorGradeCommand>(creator.creatorgrade());
                        commands.Add<UpdateCreatorExpCommand>(CreatorExp(creator.creatorexp()));
                    }
                    // Outside the check, as it is read from the reply itself and not from the user
                    // part.
                    commands.Add<UpdateCreatorLastRewardedExpCommand>(CreatorExp(response.lastrewardedcreatorexpkey()));
                    return Transaction(TransactionType::GetCreatorStudioSummary, std::move(commands));
                });
}

Task<std::shared_ptr<const Protocol::ProtoCreatorLicenseInfo>> CreatorApi::GetCreatorLicenseInfoAsync(Mid mid) {
    Protocol::ProtoGetCreatorLicenseInfoReq request;
    request.set_targetmid(mid.ToString());
    // Has no callback, so no transaction is built here and another player's data does not mix with
    // the player's own.
    return Send(*_sender, Rpcs::GetCreatorLicenseInfo, request);
}

}
