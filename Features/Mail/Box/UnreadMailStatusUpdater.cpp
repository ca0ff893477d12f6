/*
 * Keeps the unread mail status up to date by polling the server. The constructor has BeginAsync
 * fetch the mail list once, then RunAsync asks in a loop. UpdateMails sets _rewardExpiry, which
 * lets the loop wait without asking, and _lastAdvertisement, which goes out with the next
 * question. Cancelling _polling ends the loop that runs on its token.
 */
#include "Features/Mail/Box/UnreadMailStatusUpdater.h"

#include <algorithm>

#include "Base/Time/ClockUtils.h"
#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Random.h"
#include "Engine/Tasks/Await.h"
#include "Network/Player/MailApi.h"
#include "Protocol/Entities/Mail.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

namespace {
constexpr int interval = 3'600'000;
constexpr double millisecondsInSecond = 1000;
}

UnreadMailStatusUpdater::UnreadMailStatusUpdater(Network::IMailApi& mailApi, const IClock& clock)
    : _mailApi(mailApi), _clock(clock) {
    BeginAsync(_polling.Token());
}

void UnreadMailStatusUpdater::UpdateMails(const ProtoList<Protocol::ProtoMail>& mails) {
    _rewardExpiry.reset();
    _lastAdvertisement = {};
    for (const Protocol::ProtoMail& mail : mails) {
        const UtcTime sent(mail.sendunixtime()), expiry(mail.expireunixtime());
        if (mail.mailkind() == Protocol::ProtoMail::NORMAL) {
            // The latest expiry counts, as one reward still there is enough for Reward.
            _rewardExpiry = std::max(_rewardExpiry.value_or(expiry), expiry);
        } else if (_lastAdvertisement.Guid.IsNullOrEmpty() || sent > _lastAdvertisement.SendTime) {
            _lastAdvertisement = {MailGuid(mail.mailguid()), sent};
        }
    }
    // Advertisements alone give None here; BeginAsync raises Advertise itself.
    _status.Set(_rewardExpiry ? UnreadMailType::Reward : UnreadMailType::None);
}

Task<> UnreadMailStatusUpdater::BeginAsync(CancellationToken token) {
    co_await NextFrame();
    const auto response = co_await _mailApi.GetMailListAsync();
    // The player may have opened the mailbox meanwhile, and seen more than this.
    token.ThrowIfRequested();
    UpdateMails(response->mails());
    // Nobody has seen it, so the server is to tell of it again.
    const MailInfo advertisement = std::exchange(_lastAdvertisement, {});
    if (!advertisement.Guid.IsNullOrEmpty() && !_rewardExpiry) _status.Set(UnreadMailType::Advertise);
    RunAsync(token);
}

Task<> UnreadMailStatusUpdater::RunAsync(CancellationToken token) {
    while (true) {
        // With a reward until 12:00 and now 10:00, nothing is asked for two hours, then a random
        // part of an hour passes, and after that a question goes out about every 3600 seconds.
        if (_rewardExpiry) {
            co_await Delay(SecondsUntil(*_rewardExpiry), token);
            _rewardExpiry.reset();
            // So that not all players ask at once.
            co_await Delay(Random::Range(0, interval) / millisecondsInSecond, DelayClock::Unscaled, token);
        }
        co_await CheckAsync(token);
        co_await Delay(interval / millisecondsInSecond, DelayClock::Unscaled, token);
    }
}

double UnreadMailStatusUpdater::SecondsUntil(UtcTime time) const {
    const Milliseconds left = time - ClockUtils::Now(_clock);
    // A time already past gives 0 and not a negative delay.
    return std::max(static_cast<double>(left.GetValue()) / millisecondsInSecond, 0.0);
}

Task<> UnreadMailStatusUpdater::CheckAsync(CancellationToken token) {
    const auto check =
        co_await _mailApi.CheckNewMailIndirectAsync(_lastAdvertisement.Guid, _lastAdvertisement.SendTime);
    token.ThrowIfRequested();
    const auto response = check.TryGetResponse();
    // Without an answer the last status stays until the next round.
    if (!response) co_return;
    _status.Set(response->normalmailexistence()          ? UnreadMailType::Reward
                : response->advertisementmailexistence() ? UnreadMailType::Advertise
                                                         : UnreadMailType::None);
}

void UnreadMailStatusUpdater::Start() {
    // Sets the flag and tests it in one step, so a second Start leaves the running loop alone.
    if (std::exchange(_isRunning, true)) {
        return DebugLogger("UnreadMailStatusUpdater").Error("이미 실행되었습니다.");
    }
    Refresh();
}

void UnreadMailStatusUpdater::StopGracefully() {
    _isRunning = false;
    _polling.CancelAndDispose();
}

void UnreadMailStatusUpdater::Refresh() {
    _polling.CancelAndDispose();
    // The loop gets its token from a new source, since the old one has been cancelled.
    _polling = {};
    RunAsync(_polling.Token());
}

}
