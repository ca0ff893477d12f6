/*
 * Fetches the social log and the gift log in a loop, commits the answers, and keeps the profiles
 * of the senders. The constructor starts PollAsync, which repeats RequestLogAsync with a pause
 * between rounds; the popup opener calls RequestLogAsync too. Each log passes through
 * CollectAsync, and LoadUsersAsync follows once both are in.
 */
#include "Features/Profiles/Social/SocialLogCollectDaemon.h"

#include <set>

#include "Base/Time/ClockUtils.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Tables/Settings/SocialSettings.h"
#include "Engine/Tasks/Await.h"
#include "Features/Profiles/Social/NewSocialLogRedDotFlag.h"
#include "Model/Records/Friends/FriendRecords.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/SocialApi.h"
#include "Protocol/Services/CommunityService.pb.h"

namespace Nimb::Game {

namespace {

template <class Answer>
void ThrowIfFailed(const Answer& answer) {
    if (answer.Failed()) throw RpcException(*answer.Response.Exception);
}

}

SocialLogCollectDaemon::SocialLogCollectDaemon(Network::ISocialApi& socialApi, const SocialSettings& socialSettings,
                                               Transactor& transactor, const SocialLogRecordRepo& socialLogs,
                                               const GiftLogRecordRepo& giftLogs,
                                               NewSocialLogRedDotFlag& newSocialLogRedDotFlag,
                                               PreferenceCollection& preferences, const IClock& clock)
    : _socialApi(socialApi),
      _socialSettings(socialSettings),
      _transactor(transactor),
      _socialLogs(socialLogs),
      _giftLogs(giftLogs),
      _newSocialLogRedDotFlag(newSocialLogRedDotFlag),
      _preferences(preferences),
      _clock(clock) {
    // Nobody awaits this task, so the token is what ends it. It starts in the body, when all
    // members are built.
    PollAsync(_polling.Token());
}

Task<> SocialLogCollectDaemon::PollAsync(CancellationToken token) {
    while (!token.IsRequested()) {
        try {
            co_await RequestLogAsync();
        } catch (const Exception&) {
            // The next time may be better.
        }
        // Dispose may have come during the request, and the catch above may have swallowed its
        // exception. This leaves the loop before the settings are read again.
        token.ThrowIfRequested();
        co_await Delay(_socialSettings.SummaryGetIntervalSec.GetValue(), token);
    }
}

Task<> SocialLogCollectDaemon::RequestLogAsync() {
    co_await CollectAsync(_socialApi.GetSocialLog2ListIndirectAsync(), _socialLogs,
                          _preferences.LastCheckSocialLogTime);
    co_await CollectAsync(_socialApi.GetGiftLogListIndirectAsync(), _giftLogs, _preferences.LastCheckGiftLogTime);
    // Both logs are in by now, so new senders are included. If either request throws, the old
    // profiles stay.
    std::vector<Mid> senders = Senders();
    if (!senders.empty()) co_await LoadUsersAsync(std::move(senders));
}

template <class Result, class Log>
Task<> SocialLogCollectDaemon::CollectAsync(Task<Result> request, const LogRecordRepo<Log>& logs,
                                            PrefUtcTime& lastCheckTime) {
    const auto [answer, commits] = co_await CommitAsync(_transactor, std::move(request));
    ThrowIfFailed(answer);
    if (!lastCheckTime.TryGet()) {
        // An account that is new on this device has seen everything.
        const UtcTime latest = logs.GetLatestLogTime();
        // With a latest log at 100, 100 is stored and only later logs count as new. An empty log
        // gives the default time, so the clock is taken instead.
        lastCheckTime.Set(latest == UtcTime() ? ClockUtils::Now(_clock) : latest);
    }
    // Comes after the check time is set, since without one nothing counts as new.
    _newSocialLogRedDotFlag.Notify();
}

std::vector<Mid> SocialLogCollectDaemon::Senders() const {
    // The set drops duplicates: senders 7, 3 and 7 are asked for as 3 and 7.
    std::set<Mid> senders;
    for (const SocialLogRecord& log : _socialLogs) senders.insert(log.SenderMid);
    for (const GiftLogRecord& log : _giftLogs) senders.insert(log.SenderMid);
    return {senders.begin(), senders.end()};
}

Task<> SocialLogCollectDaemon::LoadUsersAsync(std::vector<Mid> mids) {
    const auto answer = co_await _socialApi.GetProfileInfoListByTypeIndirectAsync(std::move(mids), Protocol::B);
    const auto response = answer.TryGetResponse();
    // A refusal or an empty list keeps the earlier profiles.
    if (!response || response->typeb().profilelist().empty()) co_return;
    Users users;
    for (const auto& profile : response->typeb().profilelist()) {
        users.emplace(Mid(profile.mid()), Model::ToUserInfoRecord(profile));
    }
    // Replaced as a whole, so senders missing from this answer drop out, and references to old
    // entries end here.
    _cachedUserInfo = std::move(users);
}

}
