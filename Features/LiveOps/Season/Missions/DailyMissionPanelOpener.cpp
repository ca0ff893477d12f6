/*
 * Opens the mission panel after bringing stale records up to date. A tap, a scene action or a way
 * ends in OpenAsync, which checks the season, fetches the missions if they are of an earlier day,
 * fetches the pass if its period has run out, and then pushes and loads the panel. When the pass
 * cannot be fetched, the season is taken as over and no panel appears.
 */
#include "Features/LiveOps/Season/Missions/DailyMissionPanelOpener.h"

#include "Base/Time/Calendar.h"
#include "Data/Tables/SeasonPass/VeskPassPeriodTable.h"
#include "Data/Texts/Keys/EventTextKeys.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/LiveOps/Season/Missions/UIDailyMissionPanelPresenter.h"
#include "Features/LiveOps/Season/Pass/Banner/UIVeskPassBannerPresenter.h"
#include "Features/LiveOps/Season/Pass/VeskPassSeason.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/System/IFeatureLock.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Game/Openers/VillageModes.h"
#include "Model/Records/Progress/DailyMissionRecordSet.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/DailyMissionApi.h"
#include "Network/Player/VeskPassApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<ShowDailyMissionPanelBehaviour> registeredShowDailyMissionPanelBehaviour;
}

Task<> DailyMissionPanelOpener::OpenAsync() {
    return _opening.Run([this] { return PushAsync(); });
}

Task<> DailyMissionPanelOpener::PushAsync() {
    if (!_services.Season.IsOn()) co_return _services.Alert.Pop(VeskPassTextKeys::VeskPassPeriodIsExpired);
    const Base::Calendar& calendar = _services.Calendar;
    // The dates are compared, not the hours passed: missions made at 23:50 are old ten minutes
    // later. The answer is not looked at, so a failed fetch does not stop the opening.
    if (calendar.GetDateOf(_services.Missions.CreatedTime) < calendar.Today()) {
        co_await CommitAsync(_services.Transactor, _services.MissionApi.GetDailyMissionInfoAsync());
    }
    // The second named by the end date still belongs to the season. With an end date of 23:59:59
    // the pass is fetched anew from 00:00:00 on.
    const UtcTime end = ToUtcTime(_services.Season.Period()->EndDate) + Seconds(1);
    if (ClockUtils::Now(calendar.Clock()) >= end && !co_await RefreshSeasonAsync()) co_return;
    auto* panel = co_await _services.Panels.PushAsync<UIDailyMissionPanelPresenter>("UIDailyMissionPanel");
    panel->LoadContents(SeasonPicture::Loaded);
}

Task<bool> DailyMissionPanelOpener::RefreshSeasonAsync() {
    const auto [answer, commits] =
        co_await CommitAsync(_services.Transactor, _services.PassApi.GetVeskPassInfoAsync(false));
    if (answer.Failed()) {
        // The signal lets the green dot go out. Whatever the error was, it is treated as the end
        // of the season.
        _services.Signals.Fire(Framework::ExpiredAllVeskPassSignal());
        _services.Pass.SetNone();
        _services.Alert.Pop(VeskPassTextKeys::VeskPassPeriodIsExpired);
        co_return false;
    }
    const bool hasMail = answer.TryGetResponse()->hassentbeforeseasonrewardmail();
    if (hasMail && _services.Mails) _services.Mails->ForceSetReward();
    co_return true;
}

void ShowDailyMissionPanelBehaviour::Describe(ComponentRecord<ShowDailyMissionPanelBehaviour>& record) {
    record.Extends<ActionBehaviour>();
    record.Injects<&ShowDailyMissionPanelBehaviour::_dailyMissionPanelOpener>();
}

// Both conditions are asked when the way is used, not when the list is made, so the season may
// begin or end in between. The functions hold this object, which must outlive the list.
std::vector<Way> DailyMissionWays::GetWays() {
    return {
        {{PlayEventType::OwnedVeskPassExpCount},
         [this](const PlayCondition&) { return _season.IsOn() && _featureLock.IsUnlocked(FeatureType::DailyMission); },
         [this](const PlayCondition&) { return _opener.OpenAsync(); }}};
}

}
