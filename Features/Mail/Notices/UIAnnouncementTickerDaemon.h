#pragma once

#include "Base/Time/Scheduler.h"
#include "Engine/Tasks/Task.h"
#include "Features/Mail/Fwd.h"

namespace Nimb::Game {

class UIAnnouncementTickerPresenter;

// Asks every two minutes for what runs over the screen, and shows the notice that began first.
class UIAnnouncementTickerDaemon : public Object {
public:
    UIAnnouncementTickerDaemon(Network::INoticeApi& noticeApi, const IClock& clock, IScheduler& scheduler,
                               Container& container);

    void TryDisplayAnnouncementTicker(const ProtoList<Protocol::ProtoRollingNotice>& list);

private:
    struct Notice {
        std::string Guid, Body;
        UtcTime Start, End;
    };

    Task<> CheckAndDisplayAnnouncementTickerAsync();
    void Display(const Notice& notice);
    Task<> OpenAnnouncementTickerAsync(Notice notice);
    void Close();

    Network::INoticeApi& _noticeApi;
    const IClock& _clock;
    IScheduler& _scheduler;
    Container& _container;
    // Null once it has closed itself.
    Handle<UIAnnouncementTickerPresenter> _ticker;
    // Of a notice that begins later.
    TimedCall _opening{*this};
};

}
