/*
 * Turns each kind of village start into a function that takes a cancellation token, and runs it
 * through one shared StartAsync. That method cancels the start before it, records its own source
 * in _cts and later compares the two to tell whether it has been overtaken.
 */
#include "Game/Roaming/VillageRoamingStartService.h"

#include "Framework/Screens/Notices/Alert.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Openers/VillageModes.h"
#include "Game/Roaming/Starters/SomeoneVillageModeStarter.h"
#include "Game/Roaming/Starters/UnknownVillageModeStarter.h"

namespace Nimb::Game {

Task<> VillageRoamingStartService::StartAsync_MyVillage(bool focus) {
    return StartAsync([=, this](CancellationToken token) { return _myVillage.StartAsync(focus, token, {}); });
}
Task<> VillageRoamingStartService::StartAsync_MyVillage(const SceneObject& activityTemplate, bool focus) {
    return StartAsync([=, this, &activityTemplate](CancellationToken) {
        // This start finishes within the call, so it ignores the token and hands back an empty
        // task.
        _myVillage.Start(activityTemplate, focus);
        return Task<>();
    });
}
Task<> VillageRoamingStartService::StartAsync_MyVillage(BuildingKey focus) {
    return StartAsync([=, this](CancellationToken token) { return _myVillage.StartAsync(true, token, focus); });
}
Task<> VillageRoamingStartService::StartAsync_UnknownVillage(GCell2 cell, bool focus) {
    return StartAsync([=, this](CancellationToken token) { return _unknownVillage.StartAsync(cell, focus, token); });
}
Task<> VillageRoamingStartService::StartAsync_SomeoneVillage(VillageGuid village, bool focus,
                                                             bool showFootprintNotice) {
    return StartAsync([=, this](CancellationToken token) {
        return _someoneVillage.StartAsync(village, focus, showFootprintNotice, token);
    });
}
Task<> VillageRoamingStartService::StartAsync_CityRating(CityRatingGroupGuid group,
                                                         std::vector<CityRatingProfileModel> profiles,
                                                         int profileIndex) {
    // Returning before StartAsync leaves a start that is already under way uncancelled.
    if (!_cityRating) {
        _alert.Pop_NotYetImplemented();
        return {};
    }
    return StartAsync([=, this, profiles = std::move(profiles)](CancellationToken token) {
        return _cityRating->StartAsync(group, profiles, profileIndex, token);
    });
}

void VillageRoamingStartService::CancelStart() {
    // _cts is emptied before the cancel, so an overtaken start that resumes during it no longer
    // finds its own source there.
    if (const auto overtaken = std::exchange(_cts, nullptr)) overtaken->CancelAndDispose();
}

Task<> VillageRoamingStartService::StartAsync(Starter starter) {
    const auto own = std::make_shared<CancellationSource>();
    CancelStart();
    // Set after CancelStart, which would otherwise cancel this very start.
    _cts = own;
    std::exception_ptr error;
    try {
        co_await starter(own->Token());
    } catch (...) {
        // C++ allows no co_await inside a catch block, so the error is kept and dealt with below.
        error = std::current_exception();
    }
    // If start B comes while A runs, _cts holds B's source: A gets false here, leaves _cts alone
    // and only rethrows its error.
    const bool isLast = _cts == own;
    if (isLast) _cts = nullptr;
    if (!error) co_return;
    // A mode whose start was cancelled by this one has nothing for the player to press.
    if (isLast && IsAlive() && !_gameModeManager.HasActivity()) co_await _myVillage.StartAsync(true, {}, {});
    std::rethrow_exception(error);
}

}
