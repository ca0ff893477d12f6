/*
 * Brings the player to the city rating panel with an up-to-date list. The list is refreshed first,
 * since the check for enough cities, the round's identity and the slots are all read from it
 * afterwards. Then the profiles of the current round's villages are fetched and paired with their
 * slots, the visit is noted in the preferences, and the panel is pushed and filled. A notice about
 * new villages may follow.
 */
#include "Features/Showcase/Rating/Panel/CityRatingPanelOpener.h"

#include "Base/Time/Calendar.h"
#include "Base/Types/GuidUtil.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Features/Showcase/Rating/Panel/UICityRatingPanelPresenter.h"
#include "Features/Showcase/Rating/Service/CityRatingApiService.h"
#include "Features/Showcase/Rating/Service/CityRatingNewDotFlag.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Model/Records/Cities/CityRatingRecommendListRecord.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Network/Player/SocialApi.h"
#include "Protocol/Services/CommunityService.pb.h"

namespace Nimb::Game {

Task<> CityRatingPanelOpener::OpenAsync(RefreshAlert alert) {
    return _opening.Run([=, this] { return AskAndOpenAsync(alert); });
}

Task<> CityRatingPanelOpener::AskAndOpenAsync(RefreshAlert alert) {
    // Lives until the coroutine ends, so loading shows across all the waits and is also lifted on
    // the early return.
    const Framework::LoadingFlagScope loading(_services.Loading);
    const bool isNewDay = co_await _services.Api.UpdateCityRatingRecommendListAsync();
    const CityRatingRecommendListRecord& list = _services.List;
    if (list.NotEnoughCities()) co_return _services.Alert.Pop(AcquisitionGuideTextKeys::NotEnoughCityTourCities);
    std::vector<CityRatingProfileModel> profiles = co_await GetProfilesAsync();
    // Made from the player, the last reset and the round counted from zero, so it differs between
    // rounds and between resets: in round 1 the last part is 0.
    const auto round =
        GuidUtil::CreateCityRatingGuid(_services.User.Mid, list.LastResetUtcTimeMilliSec(), list.CurrentRound() - 1);
    RememberVisit();
    auto* panel = co_await _services.Panels.PushAsync<UICityRatingPanelPresenter>("UICityRatingPanel");
    panel->LoadContents(round, std::move(profiles), list);
    // The notice comes after the panel is filled, and is left out when no round remains to be
    // played.
    if (alert == RefreshAlert::Hidden || list.IsRatingCompleted()) co_return;
    _services.Alert.Pop(isNewDay ? CityRatingTextKeys::NoticeResetCity : CityRatingTextKeys::NoticeUpdateCity);
}

Task<std::vector<CityRatingProfileModel>> CityRatingPanelOpener::GetProfilesAsync() const {
    const std::vector<CityRatingSlotIndex> slots = _services.List.GetCurrentRoundSlots();
    std::vector<Mid> mids;
    for (const CityRatingSlotIndex slot : slots) mids.push_back(_services.List[slot].Mid);
    const auto answer =
        co_await _services.SocialApi.GetProfileInfoListByTypeAsync(std::move(mids), Protocol::ProtoProfileType::D);
    std::vector<CityRatingProfileModel> profiles;
    for (const Protocol::ProtoProfileTypeD& profile : answer->typed().profilelist()) {
        // Pairs by position: with slots 3, 4 and 5 the second profile finds one already stored and
        // gets slot 4. This relies on the answer keeping the order of the request.
        profiles.emplace_back(slots.at(profiles.size()), profile);
    }
    co_return profiles;
}

void CityRatingPanelOpener::RememberVisit() const {
    const GameDate day = _services.Calendar.GetDateOf(_services.List.LastResetUtcTimeMilliSec());
    // Keeps the day of the list's reset and not the day of the visit, which may be later.
    _services.Preference.LastResetCityRatingListDay.Set(day.GetValue());
    _services.Preference.IsReceivedCityRatingStamp.Set(_services.List.LastRewardReceivedRound() > 0);
    _services.NewDot.SwitchOff();
}

}
