/*
 * Opens one group of land from start to finish: the camera goes there, the unlock is committed, a
 * film plays, and a dialogue may follow. The film does not change the world itself but signals
 * when the clouds should go and when the land should show, and two cues do the work. Those cues
 * are also called after the film, so the land does not depend on its signals.
 */
#include "Features/Restoration/Groups/SiteGroupUnlockFlow.h"

#include "Base/Records/VillageLayout.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Features/Restoration/Groups/SiteGroupUnlockLongTake.h"
#include "Features/Restoration/Groups/SiteGroupWorldEventProcessor.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Game/Flows/Films/LongTake.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"
#include "Game/Rules/Land/RestrictAreaChecker.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/SiteApis.h"

namespace Nimb::Game {

Task<> SiteGroupUnlockFlow::LookAtAsync(SiteGroupIndex group) const {
    // The layout counts from the corner of the village, so that corner is added: one at 100, 40
    // and a centre at 12, 8 lead the camera to 112, 48.
    return _camera.TweenAsync(_village.ChunkMin().ToMeter() + _layout[group].Center().ToScalar(), 0.6f);
}

Task<> SiteGroupUnlockFlow::GoThereAndUnlockAsync(SiteGroupIndex group) {
    Framework::InputIgnoreFlagScope ignoredInput(_inputIgnoreFlag, *this);
    co_await Delay(0.1);
    co_await LookAtAsync(group);
    // Held until the method ends, so it covers the dialogue as well as the film.
    const Subscription flow = _interruptionLock.BeginFlowScope(FlagOwner("SiteGroup " + group.ToString()));
    co_await UnlockAsync(group);
    co_await PlayLongTakeAsync(group);
    // Input has to come back before the dialogue, which the player must be able to answer.
    ignoredInput.Dispose();
    const auto area = _restrictAreas.TryGetRestrictAreaKeyBySiteGroupIndex(group);
    if (area) co_await _restrictAreas.PlayDialogAsync(*area, RestrictDialogue::Discover);
}

Task<> SiteGroupUnlockFlow::UnlockAsync(SiteGroupIndex group) {
    // Land that is already open sends no request, yet the film after it still plays.
    if (_village.SiteGroupUnlockRecord.IsUnlocked(group)) co_return;
    co_await CommitAsync(_transactor, _api.UnlockSiteGroupAsync(group));
}

Task<> SiteGroupUnlockFlow::PlayLongTakeAsync(SiteGroupIndex group) {
    const FilmCue removeClouds([=, this] { _world.RemoveSiteCloudByFadeOut(group); });
    const FilmCue showLand([=, this] {
        // The world is changed before the event goes out, so listeners find the land already open.
        _world.UnlockSiteGroup(group);
        _events.OnAfterSiteGroupWorldUpdate(group);
    });
    co_await TryPlayAsync(PlayFilmAsync(group, removeClouds, showLand));
    removeClouds();
    showLand();
}

Task<> SiteGroupUnlockFlow::PlayFilmAsync(SiteGroupIndex group, FilmCue removeClouds, FilmCue showLand) {
    const auto* original = co_await AssetCatalog::Instance().LoadAsync<SceneObject>("SiteGroupUnlockLongTake");
    auto& longTake = *Templates::Instantiate(*original, &_container.Resolve<Transform>("MyVillageRoot"), _container)
                          .GetComponent<SiteGroupUnlockLongTake>();
    std::vector<Task<>> cues{RunAtSignalAsync(removeClouds, longTake.WaitUpdateSiteCloudAsync()),
                             RunAtSignalAsync(showLand, longTake.WaitUpdateSiteGroupAsync())};
    // Only land with a restricted area waits for the third signal; other land would be held up by
    // it for no reason.
    if (_restrictAreas.TryGetRestrictAreaKeyBySiteGroupIndex(group)) {
        cues.push_back(longTake.WaitUpdateRestrictAreaAsync());
    }
    // Not awaited: the flow goes on once the signals are in, while the film may still be playing
    // out and then removes itself.
    longTake.PlayAsync(group);
    co_await WhenAll(std::move(cues));
}

}
