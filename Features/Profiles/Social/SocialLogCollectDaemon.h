/*
 * Keeps the two logs of what others did up to date and caches who the senders are. Polling runs
 * from construction until Dispose, while RequestLogAsync can also be called from outside for a
 * fresh look. Both ways share the same records, check times and profile cache.
 */
#pragma once

#include <unordered_map>
#include <vector>

#include "Base/Time/Preferences.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Cancellation.h"
#include "Features/Profiles/Fwd.h"
#include "Game/Openers/Players.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Nimb::Game {

// Asks the server from time to time what others have done for the player, and who they are.
class SocialLogCollectDaemon : public Object, public ISocialLogCollector, public IDisposable {
public:
    using Interfaces = Types<ISocialLogCollector, IDisposable>;
    using Users = std::unordered_map<Mid, UserInfoRecord>;

    SocialLogCollectDaemon(Network::ISocialApi& socialApi, const SocialSettings& socialSettings, Transactor& transactor,
                           const SocialLogRecordRepo& socialLogs, const GiftLogRecordRepo& giftLogs,
                           NewSocialLogRedDotFlag& newSocialLogRedDotFlag, PreferenceCollection& preferences,
                           const IClock& clock);

    // Throws what the server answers when it refuses.
    Task<> RequestLogAsync() override;
    // Those who are in the logs.
    const Users& CachedUserInfo() const { return _cachedUserInfo; }
    // Stops only the polling loop. A RequestLogAsync that somebody else started takes no token and
    // runs on.
    void Dispose() override { _polling.CancelAndDispose(); }

private:
    Task<> PollAsync(CancellationToken token);
    template <class Result, class Log>
    Task<> CollectAsync(Task<Result> request, const LogRecordRepo<Log>& logs, PrefUtcTime& lastCheckTime);
    // Everyone in either log, once each.
    std::vector<Mid> Senders() const;
    Task<> LoadUsersAsync(std::vector<Mid> mids);

    Network::ISocialApi& _socialApi;
    const SocialSettings& _socialSettings;
    Transactor& _transactor;
    const SocialLogRecordRepo& _socialLogs;
    const GiftLogRecordRepo& _giftLogs;
    NewSocialLogRedDotFlag& _newSocialLogRedDotFlag;
    // Holds the last check times, which this class writes only while they are unset.
    PreferenceCollection& _preferences;
    const IClock& _clock;
    CancellationSource _polling;
    // Replaced by each successful non-empty load, so do not hold on to its entries across a
    // request.
    Users _cachedUserInfo;
};

}
