#pragma once

#include <optional>

#include "Base/Types/PlayerKeys.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Core/Observable.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/Mail/Fwd.h"
#include "Game/Openers/VillageModes.h"

namespace Nimb::Game {

enum class UnreadMailType { None, Reward, Advertise };

struct IUnreadMailStatusProvider {
    virtual ~IUnreadMailStatusProvider() = default;
    virtual ObservableValue<UnreadMailType>& Status() = 0;
};

// Knows whether there is something to take in the mailbox. It learns that from each list of mails that the player gets,
// and asks the server from time to time.
class UnreadMailStatusUpdater : public Object,
                                public IUnreadMailStatusUpdater,
                                public IUnreadMailStatusProvider,
                                public IDisposable {
public:
    using Interfaces = Types<IUnreadMailStatusUpdater, IUnreadMailStatusProvider, IDisposable>;

    UnreadMailStatusUpdater(Network::IMailApi& mailApi, const IClock& clock);

    // Around the time in which the player sees the mailbox itself.
    void StopGracefully();
    void Start();
    void Refresh() override;
    void UpdateMails(const ProtoList<Protocol::ProtoMail>& mails);
    // The player takes some now. If the mailbox closes before the answer, the server is asked what is left.
    void ForgetRewards() { _rewardExpiry.reset(); }
    void ForceSetReward() override { _status.Set(UnreadMailType::Reward); }
    ObservableValue<UnreadMailType>& Status() override { return _status; }
    void Dispose() override { _polling.CancelAndDispose(); }

private:
    struct MailInfo {
        MailGuid Guid;
        UtcTime SendTime;
    };

    Task<> BeginAsync(CancellationToken token);
    Task<> RunAsync(CancellationToken token);
    Task<> CheckAsync(CancellationToken token);
    double SecondsUntil(UtcTime time) const;

    Network::IMailApi& _mailApi;
    const IClock& _clock;
    ObservableValue<UnreadMailType> _status;
    // Until then there is a reward for sure.
    std::optional<UtcTime> _rewardExpiry;
    MailInfo _lastAdvertisement;
    bool _isRunning = false;
    // Each start has one of its own.
    CancellationSource _polling;
};

}
