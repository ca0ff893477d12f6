/*
 * Fetches profiles, searches a player by text and reports sharings. Lists of profiles are asked
 * for in batches, one after the other, and merged into one message that CreateProfiles has
 * prepared for the wanted type. The two list methods share that path and differ in how a failed
 * batch ends them. The three sharing methods go through CountSharing, which awaits the server
 * before it builds its commands.
 */
#include "Base/Collections/Sequences.h"
#include "Base/Numbers/RegexPatterns.h"
#include "Model/Transactions/Commands/EventCommands.h"
#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Network/Player/SocialApi.h"
#include "Network/Requests/SenderUtils.h"
#include "Protocol/Services/CommunityService.pb.h"

namespace Nimb::Network {

namespace {

using Profiles = Protocol::ProtoGetProfileInfoListByTypeRes;
// The most players in one request: 65 players are asked for as 30, 30 and 5.
constexpr int MaxProfilesOfRequest = 30;

// Calling the mutable accessor selects the oneof case though the list is still empty. Append
// compares that case, so without it the answers would be dropped. Type A ends in the exception.
std::shared_ptr<Profiles> CreateProfiles(Protocol::ProtoProfileType type) {
    auto profiles = std::make_shared<Profiles>();
    switch (type) {
        case Protocol::ProtoProfileType::B: profiles->mutable_typeb(); return profiles;
        case Protocol::ProtoProfileType::C: profiles->mutable_typec(); return profiles;
        case Protocol::ProtoProfileType::D: profiles->mutable_typed(); return profiles;
        default: throw ArgumentOutOfRangeException("There are no lists of this type of profile.");
    }
}

// An answer of another type adds nothing.
void Append(Profiles& profiles, const Profiles& more) {
    // Merging appends repeated entries, so the batches keep their order. A message with another
    // case would replace what has been gathered, which the comparison prevents.
    if (profiles.OptionalProfileInfoList_case() == more.OptionalProfileInfoList_case()) profiles.MergeFrom(more);
}

Protocol::ProtoGetProfileInfoListByTypeReq CreateRequest(const std::vector<Mid>& mids,
                                                         Protocol::ProtoProfileType type) {
    Protocol::ProtoGetProfileInfoListByTypeReq request;
    for (const Mid& mid : mids) request.add_targetmidlist(mid.ToString());
    request.set_profiletype(type);
    return request;
}

// The sender is held by reference, so it must outlive the task. If the await throws, no commands
// are built and no transaction is returned.
Task<ApiResult> CountSharing(ISender& sender, Protocol::ProtoIncEnterSharingCountReq::ProtoSharingKind kind,
                             PlayEventType event, PlayEventType missionEvent) {
    Protocol::ProtoIncEnterSharingCountReq request;
    request.set_sharingkind(kind);
    co_await Send(sender, Rpcs::IncEnterSharingCount, request);
    CommandList commands;
    commands.Add<IncreaseAccumulatedCountCommand>(event);
    commands.Add<IncreaseEventCollectingCountCommand>(missionEvent);
    co_return ApiResult(Transaction(TransactionType::EnterSharing, std::move(commands)));
}

}

Task<std::shared_ptr<const Protocol::ProtoGetProfileInfoByTypeRes>> SocialApi::GetProfileInfoByTypeAsync(Mid mid) {
    Protocol::ProtoGetProfileInfoByTypeReq request;
    request.set_targetmid(mid.ToString());
    request.set_profiletype(Protocol::ProtoProfileType::A);
    return Send(*_sender, Rpcs::GetProfileInfoByType, request);
}

Task<std::shared_ptr<const Profiles>> SocialApi::GetProfileInfoListByTypeAsync(std::vector<Mid> mids,
                                                                               Protocol::ProtoProfileType type) {
    // Runs before the loop, so an unsupported type throws before a request is sent.
    const auto profiles = CreateProfiles(type);
    for (const auto& batch : Batch(mids, MaxProfilesOfRequest)) {
        // Each batch is awaited before the next is sent. An exception from one leaves the method,
        // and the caller gets no partial list.
        Append(*profiles, *co_await Send(*_sender, Rpcs::GetProfileInfoListByType, CreateRequest(batch, type)));
    }
    co_return profiles;
}

Task<GetProfileInfoListByTypeIndirectApiResult> SocialApi::GetProfileInfoListByTypeIndirectAsync(
    std::vector<Mid> mids, Protocol::ProtoProfileType type) {
    const auto profiles = CreateProfiles(type);
    UtcTime requestTime;
    for (const auto& batch : Batch(mids, MaxProfilesOfRequest)) {
        const auto answer =
            co_await TrySendIndirect(*_sender, Rpcs::GetProfileInfoListByType, CreateRequest(batch, type));
        // Has to come before the response is read.
        if (answer.Failed()) co_return answer;
        Append(*profiles, *answer.TryGetResponse());
        // Each batch overwrites the time, so the response carries that of the last: for 65
        // players, the third request. Without a batch it keeps its default.
        requestTime = answer.Response.RequestTime();
    }
    co_return Response<Profiles>(profiles, requestTime);
}

Task<std::shared_ptr<const Protocol::ProtoSearchUserInSocialPanelRes>> SocialApi::SearchUserInSocialPanelAsync(
    std::string userNameWithSerialTag) {
    // A text that does not match is answered here with an empty message, not a null pointer, and
    // costs no request.
    if (!MatchesPattern(userNameWithSerialTag, RegexPatterns::UserNameWithSerialTagPatterns())) {
        co_return std::make_shared<Protocol::ProtoSearchUserInSocialPanelRes>();
    }
    Protocol::ProtoSearchUserInSocialPanelReq request;
    request.set_usernamewithserialtag(userNameWithSerialTag);
    co_return co_await Send(*_sender, Rpcs::SearchUserInSocialPanel, request);
}

// The kind and both events must belong to the same sort of sharing, since CountSharing takes them
// as given and does not compare them.
Task<ApiResult> SocialApi::IncEnterAttractionSharingCountAsync() {
    return CountSharing(*_sender, Protocol::ProtoIncEnterSharingCountReq::Attraction,
                        PlayEventType::EnterAttractionSharing, PlayEventType::Event_AttractionSharing_ClientCheckOnly);
}

Task<ApiResult> SocialApi::IncEnterMyProfileSharingCountAsync() {
    return CountSharing(*_sender, Protocol::ProtoIncEnterSharingCountReq::MyProfile,
                        PlayEventType::EnterMyProfileSharing, PlayEventType::Event_MyProfileSharing_ClientCheckOnly);
}

Task<ApiResult> SocialApi::IncEnterBlueprintSharingCountAsync() {
    return CountSharing(*_sender, Protocol::ProtoIncEnterSharingCountReq::Blueprint,
                        PlayEventType::EnterBlueprintSharing, PlayEventType::Event_BlueprintSharing_ClientCheckOnly);
}

}
