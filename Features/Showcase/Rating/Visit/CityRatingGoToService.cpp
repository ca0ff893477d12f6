/*
 * Moves the player between villages and home, with the scene change hidden behind the cover
 * animation. GoAsync looks up where the owner lives now, travels there and starts the rating mode;
 * GoHomeAsync is the way back, and ReturnAsync adds the list of villages to it. The music is tied
 * to both: arrival starts it, and a change to any other mode stops it.
 */
#include "Features/Showcase/Rating/Visit/CityRatingGoToService.h"

#include "Base/Types/KeySets.h"
#include "Features/Showcase/Rating/Panel/CityRatingPanelOpener.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/Sound/GameBgmPlayer.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Game/Openers/Attractions.h"
#include "Game/Openers/IVillageRoamingStartService.h"
#include "Game/Roaming/Visits/VillageMoveAnimationService.h"
#include "Game/Travel/WorldMoveService.h"
#include "Model/Events/GameEventBus.h"
#include "Network/World/WorldQueryApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

CityRatingGoToService::CityRatingGoToService(const Services& services, GameEventBus& events)
    : _services(services), _modes(events.OnGameModeChanged.Subscribe([this](const GameModeKey& mode) {
          if (mode != GameModeKeys::CityRating) StopRatingBgm();
      })) {}

Task<> CityRatingGoToService::GoAsync(CityRatingGroupGuid group, std::vector<CityRatingProfileModel> profiles,
                                      int profileIndex) {
    // TravelAsync takes its arguments by value, so they live on in its own frame through the
    // waits.
    return _travel.Run([&] { return TravelAsync(group, std::move(profiles), profileIndex); });
}

Task<> CityRatingGoToService::TravelAsync(CityRatingGroupGuid group, std::vector<CityRatingProfileModel> profiles,
                                          int profileIndex) {
    const Framework::InputIgnoreFlagScope input(_services.Input, *this);
    // An index outside the list throws. A negative one turns into a huge number in the cast and
    // throws as well.
    const CityRatingProfileModel& profile = profiles.at(static_cast<std::size_t>(profileIndex));
    const auto own = co_await _services.Worlds.GetOwnCellIdAsync(profile.Mid);
    if (own->cellid().empty()) co_return co_await ReturnAsync();
    const CellId cellId = CellIdParser::Parse(own->cellid());
    // The world comes from the profile, but island and cell come from the answer just received, so
    // a village that has moved within its world since the list was made is still found.
    const CellAddress address{profile.Address.WorldId, cellId.IslandId, cellId.CellCoord};
    const auto island = co_await _services.Worlds.GetWorldIslandAsync(address.IslandAddress());
    const IslandTitle title(island->island().title());
    // Each step is started by the one around it: the cover runs the move, and the move starts the
    // mode. Both lambdas hold copies of the values they need.
    co_await _services.Cover.PlayExitAsync([=, this] {
        return _services.Moves.GoToVillageAsync(address, title, [=, this] {
            return _services.Villages.StartAsync_CityRating(group, profiles, profileIndex);
        });
    });
    StartRatingBgm();
}

Task<> CityRatingGoToService::GoHomeAsync(std::function<Task<>()> onFaded) {
    return _services.Cover.PlayExitAsync([this, onFaded = std::move(onFaded)]() -> Task<> {
        // The move must be over before onFaded opens anything, as that belongs to the home
        // village.
        co_await _services.Moves.GoHomeAsync();
        co_await onFaded();
    });
}

Task<> CityRatingGoToService::ReturnAsync() {
    // Copies the struct of references, so the steps after the move don't go through this object.
    return GoHomeAsync([services = _services]() -> Task<> {
        // Whoever has not left yet still has the old list.
        services.Panels.RemoveAllImmediateWithoutPersistentPanel();
        // The space port opens first, so the list is opened after it and not before.
        if (services.SpacePort) co_await services.SpacePort->OpenAsync();
        co_await services.Ratings.OpenAsync(RefreshAlert::Shown);
    });
}

void CityRatingGoToService::StartRatingBgm() {
    // Each arrival calls this, but only the first one pushes the music. Three villages in a row
    // make one push, which a single pop in StopRatingBgm undoes.
    if (std::exchange(_isMusicOn, true)) return;
    _services.Music.PushPlay(Framework::SoundEventNames::CityRatingBgm, SoundStop::AllowFadeOut);
}

void CityRatingGoToService::StopRatingBgm() {
    // Modes also change when no rating music is on; then there is nothing of ours to pop.
    if (!std::exchange(_isMusicOn, false)) return;
    _services.Music.PopPlay(Framework::SoundEventNames::CityRatingBgm, SoundStop::AllowFadeOut);
}

}
