/*
 * Asks the server about other players in batches and joins the answers into one record per player,
 * in the order of the ids. The single-player calls go through the list call, which throws away
 * nothing and pads what is missing with empty fields. The indirect variant does the same work but
 * returns a failure as part of its response.
 */
#include "Network/Player/UserQueryApi.h"

#include "Base/Collections/Sequences.h"
#include "Model/Records/Wire/Users.h"
#include "Network/Requests/SenderUtils.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Network {

namespace {

// The most players in one request. 61 players take three: 30, 30 and 1.
constexpr int MaxUserInfoRequestCount = 30;

// The order of the ids matters, since the answer is matched to them by position alone.
Protocol::ProtoGetUserInfoListReq CreateUserInfoRequest(GetUserInfoReqKindFlag kinds, const std::vector<Mid>& mids) {
    Protocol::ProtoGetUserInfoListReq request;
    for (const auto kind : Protocol::ToProtoGetUserInfoReqKindList(kinds)) request.add_reqkindlist(kind);
    for (const Mid& mid : mids) request.add_midlist(mid.ToString());
    return request;
}

// The lists of the answer run in parallel, and may be shorter than asked for.
UserInfoRecord ToUserInfoRecord(const Protocol::ProtoGetUserInfoListRes& response, int index) {
    UserInfoRecord record;
    if (index < response.simpleuserlist_size()) record.User = SimpleUserRecord(response.simpleuserlist(index));
    if (index < response.homeaddresslist_size()) record.Address = HomeAddress(response.homeaddresslist(index));
    // A row can be there without an appearance, so both are checked before it is read.
    if (index < response.usermypolist_size() && response.usermypolist(index).has_mypoappearance()) {
        record.Mypo = Unmarshal(response.usermypolist(index).mypoappearance());
    }
    return record;
}

// The count is the size of the batch, not of the answer. A short answer still yields a record for
// each player, which keeps later batches in step with their ids.
void Append(std::vector<UserInfoRecord>& records, const Protocol::ProtoGetUserInfoListRes& response, int count) {
    for (int i = 0; i < count; ++i) records.push_back(ToUserInfoRecord(response, i));
}

}

Task<UserInfoRecord> UserQueryApi::GetSimpleUserAsync(Mid mid) {
    return GetUserInfoAsync(GetUserInfoReqKindFlag::All, mid);
}

Task<UserInfoRecord> UserQueryApi::GetUserInfoAsync(GetUserInfoReqKindFlag kinds, Mid mid) {
    // One id makes one batch of one, and Append adds exactly one record for it, so front() has
    // something to return.
    co_return (co_await GetUserInfoListAsync(kinds, {mid})).front();
}

Task<std::vector<UserInfoRecord>> UserQueryApi::GetUserInfoListAsync(GetUserInfoReqKindFlag kinds,
                                                                     std::vector<Mid> mids) {
    std::vector<UserInfoRecord> records;
    // The batches go out one after another, which keeps the records in the order of the ids.
    for (const auto& batch : Batch(mids, MaxUserInfoRequestCount)) {
        const auto response = co_await Send(*_sender, Rpcs::GetUserInfoList, CreateUserInfoRequest(kinds, batch));
        Append(records, *response, Count(batch));
    }
    co_return records;
}

Task<GetUserInfoListIndirectApiResult> UserQueryApi::GetUserInfoListIndirectAsync(GetUserInfoReqKindFlag kinds,
                                                                                  std::vector<Mid> mids) {
    auto records = std::make_shared<std::vector<UserInfoRecord>>();
    UtcTime requestTime;
    for (const auto& batch : Batch(mids, MaxUserInfoRequestCount)) {
        const auto answer =
            co_await TrySendIndirect(*_sender, Rpcs::GetUserInfoList, CreateUserInfoRequest(kinds, batch));
        // The first failure ends the loop: the records gathered so far are dropped and later
        // batches are not sent.
        if (answer.Failed()) co_return Response<std::vector<UserInfoRecord>>(*answer.Response.Exception);
        Append(*records, *answer.TryGetResponse(), Count(batch));
        // Overwritten by each batch, so the response carries the time of the last request.
        requestTime = answer.Response.RequestTime();
    }
    co_return Response<std::vector<UserInfoRecord>>(records, requestTime);
}

}
