/*
 * Polls the server for rolling notices and keeps at most one of them on the screen or waiting to
 * open. Each answer goes through TryDisplayAnnouncementTicker, which picks a notice, and Display,
 * which opens it now or sets _opening for its start.
 */
#include "Features/Mail/Notices/UIAnnouncementTickerDaemon.h"

#include "Base/Time/ClockUtils.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Features/Mail/Notices/UIAnnouncementTickerPresenter.h"
#include "Network/Player/NoticeApi.h"
#include "Protocol/Entities/Notice.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

UIAnnouncementTickerDaemon::UIAnnouncementTickerDaemon(Network::INoticeApi& noticeApi, const IClock& clock,
                                                       IScheduler& scheduler, Container& container)
    : _noticeApi(noticeApi), _clock(clock), _scheduler(scheduler), _container(container) {
    CheckAndDisplayAnnouncementTickerAsync();
}

Task<> UIAnnouncementTickerDaemon::CheckAndDisplayAnnouncementTickerAsync() {
    constexpr double secondsBetweenChecks = 120;
    while (true) {
        const auto answer = co_await _noticeApi.GetRollingNoticesIndirectAsync();
        // A failed answer changes nothing: the ticker and a planned opening stay until the next
        // try.
        if (const auto notices = answer.TryGetResponse()) TryDisplayAnnouncementTicker(notices->rollingnotices());
        co_await Delay(secondsBetweenChecks);
    }
}

void UIAnnouncementTickerDaemon::TryDisplayAnnouncementTicker(const ProtoList<Protocol::ProtoRollingNotice>& list) {
    const std::int64_t now = ClockUtils::Now(_clock).GetValue();
    const Protocol::ProtoRollingNotice* first = nullptr;
    for (const Protocol::ProtoRollingNotice& notice : list) {
        // Ended notices drop out, and of the rest the earliest start wins, so a running one goes
        // before a future one. At 100, with A from 50 to 90, B from 80 to 200 and C from 60 to
        // 300, C is chosen.
        if (now < notice.endtime() && (!first || notice.starttime() < first->starttime())) first = &notice;
    }
    // Cancelled before the choice, so that a notice the server no longer lists does not open
    // later.
    _opening.Cancel();
    if (!first) return Close();
    Display({first->noticeguid(), first->bodylocalestring(), UtcTime(first->starttime()), UtcTime(first->endtime())});
}

void UIAnnouncementTickerDaemon::Display(const Notice& notice) {
    // The same notice runs on without starting over, and keeps the text and end it was loaded
    // with.
    if (_ticker && _ticker->Guid == notice.Guid) return;
    Close();
    if (notice.Start <= ClockUtils::Now(_clock)) {
        OpenAnnouncementTickerAsync(notice);
    } else {
        _opening.Set(_scheduler, notice.Start, [this, notice] { OpenAnnouncementTickerAsync(notice); });
    }
}

// Takes the notice by value, since it is still read after the wait, when the caller's may be gone.
Task<> UIAnnouncementTickerDaemon::OpenAnnouncementTickerAsync(Notice notice) {
    const auto* original = co_await AssetCatalog::Instance().LoadAsync<SceneObject>("UIAnnouncementTicker");
    SceneObject& ticker = Templates::Instantiate(*original, nullptr, _container);
    _ticker = ticker.GetComponent<UIAnnouncementTickerPresenter>();
    _ticker->LoadContents(notice.Body, notice.Guid, notice.End);
}

void UIAnnouncementTickerDaemon::Close() {
    if (_ticker) _ticker->CloseSelf();
    _ticker = nullptr;
}

}
