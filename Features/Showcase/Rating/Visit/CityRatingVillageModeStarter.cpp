/*
 * Starts the visit to one village of a rating round. The visit is prepared first, then an
 * environment for the mode is created, and the visit, the camera handler and the data of the round
 * go into its container. All of this must be bound before the mode starts, since the mode finds
 * its round there.
 */
#include "Features/Showcase/Rating/Visit/CityRatingVillageModeStarter.h"

#include "Base/Types/KeySets.h"
#include "Features/Showcase/Rating/Visit/CityRatingPlugins.h"
#include "Game/Analytics/ContentsPlay/ContentsPlayPlugins.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"
#include "Game/Roaming/Plugins/CameraPlugins.h"
#include "Game/Roaming/Starters/VillageVisits.h"

namespace Nimb::Game {

Task<> CityRatingVillageModeStarter::StartAsync(CityRatingGroupGuid group, std::vector<CityRatingProfileModel> profiles,
                                                int profileIndex, CancellationToken token) {
    // A negative index turns into a huge one in the cast, so at() throws for it just as for one
    // past the end, and no visit is prepared.
    const VillageGuid village = profiles.at(static_cast<std::size_t>(profileIndex)).Address.VillageGuid;
    VillageVisit visit = co_await _visits.PrepareAsync(village, token);
    visit.ShowFootprintNotice = true;
    const auto environment = _gameModeManager.CreateEnvironment(GameModeKeys::CityRating);
    Container& mode = environment->DiContainer();
    GameModePlugin_CameraOwnershipScope::Bind(mode, _cameraHandlerProvider.CameraHandler());
    // The next village would end the round.
    VillageVisits::Bind(mode, visit, BeyondBorder::IsHeldBack);
    mode.BindSingle(visit.Profile);
    BindRound(mode, group, profiles, profileIndex);
    _cameraHandlerProvider.SetRootPosition(visit.Landmark());
    co_await _gameModeManager.StartAsync(environment, token);
}

void CityRatingVillageModeStarter::BindRound(Container& mode, const CityRatingGroupGuid& group,
                                             const std::vector<CityRatingProfileModel>& profiles, int profileIndex) {
    mode.BindValue(group);
    mode.BindValue(profiles);
    // A bare int says nothing of its meaning, so it is bound under a name.
    // UICityRatingActivityPresenter asks for exactly this name, and the two must change together.
    mode.BindValue(profileIndex).WithId("CityRatingCurrentProfileModelIndex");
    mode.BindInterfacesSingle<GameModePlugIn_CityRatingLog>().WithArguments(group, profileIndex);
    mode.BindInterfacesSingle<GameModePlugin_DisableHomeButton>();
    mode.BindInterfacesSingle<GameModePlugin_DisableSocialButton>();
}

}
