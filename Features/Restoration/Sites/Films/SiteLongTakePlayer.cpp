/*
 * Places films over sites and joins them with the changes they show. The film of a robot's work
 * goes through PlayLongTakeAsync, that of a restricted area through PlayCleanRestrictAreaLongTake.
 * Both hand cues into the film and call them again after it, which does no harm because the copies
 * of a cue share one action that runs once.
 */
#include "Features/Restoration/Sites/Films/SiteLongTakePlayer.h"

#include "Data/Tables/Village/RestrictAreaTables.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Features/Restoration/Sites/Films/ResourceSiteLongTake.h"
#include "Features/Restoration/Sites/Films/RestrictAreaLongTake.h"
#include "Features/Restoration/Sites/SiteCleanCatalog.h"
#include "Features/Restoration/Sites/SiteCleanWorldEventProcessor.h"
#include "Game/Flows/Films/LongTake.h"
#include "Game/Rules/Land/RestrictAreaChecker.h"

namespace Nimb::Game {

Task<bool> SiteLongTakePlayer::PlayLongTakeAsync(SiteLayout siteLayout, SiteCleanRecord newSiteCleanRecord,
                                                 FilmCue update, FilmCue gain) {
    const bool isSeen = co_await TryPlayAsync(Internal_PlayLongTakeAsync(siteLayout, newSiteCleanRecord, update, gain));
    // Nothing happens here for a cue that the film has reached; for the others this is where the
    // change and the gain take place.
    update();
    gain();
    co_return isSeen;
}

Task<> SiteLongTakePlayer::Internal_PlayLongTakeAsync(SiteLayout siteLayout, SiteCleanRecord newSiteCleanRecord,
                                                      FilmCue update, FilmCue gain) {
    auto& longTake = *Place(*_catalog.ResourceSiteLongTake, siteLayout).GetComponent<ResourceSiteLongTake>();
    // Made before Start, which may hide the site's prop, so that the prop is shown again however
    // this method is left. That can be while the film still plays, since just the two signals are
    // awaited below.
    const Subscription shown([&] { _world.ShowSitePropEntity(siteLayout); });
    // An update cue with something to do marks the last collection. It is read before the film can
    // run it, as it counts as empty afterwards.
    Start(longTake, siteLayout, newSiteCleanRecord, static_cast<bool>(update));
    co_await WhenAll(RunAtSignalAsync(update, longTake.WaitResourcePropUpdateAsync()),
                     RunAtSignalAsync(gain, longTake.WaitPlayGainFlowAsync()));
}

// Starts the timeline that fits the record, without waiting for its end. The new record already
// counts this collection: with 3 in it, the prop is built as it stood at 2.
void SiteLongTakePlayer::Start(ResourceSiteLongTake& longTake, const SiteLayout& siteLayout,
                               const SiteCleanRecord& record, bool isLastCollecting) {
    if (record.IsCleaned) {
        longTake.PlayCleanAsync(siteLayout.Size);
        return;
    }
    const SitePropFactory::SelectOptions options{.Material =
                                                     isLastCollecting ? longTake.PropEffectMaterial() : nullptr};
    // As it was before.
    const auto before = _world.CreateSelectObjectAndHideSitePropEntity(siteLayout, record.CollectingCount - 1, options,
                                                                       &*longTake.ResourcePropRoot);
    before.Object.GetTransform().SetLocalPosition(Vector3::Zero);
    if (!isLastCollecting) {
        longTake.PlayCollectAsync(siteLayout.Size);
        return;
    }
    // The tracks need their meshes before the timeline plays.
    longTake.RegisterResourceProp(before.MeshParent.Owner());
    longTake.PlayCollectCompleteAsync(siteLayout.Size);
}

Task<> SiteLongTakePlayer::PlayCleanRestrictAreaLongTake(RestrictAreaKey restrictAreaKey, SiteLayout siteLayout,
                                                         FilmCue update) {
    const auto* original = _catalog.RestrictAreaLongTake.Find(_restrictAreas[restrictAreaKey].AreaType);
    // The area type may have no entry, or an entry without a film; then the update alone takes
    // place.
    if (original && *original) {
        co_await TryPlayAsync(PlayRestrictAreaFilmAsync(**original, restrictAreaKey, siteLayout, update));
    }
    update();
}

Task<> SiteLongTakePlayer::PlayRestrictAreaFilmAsync(const SceneObject& original, RestrictAreaKey restrictAreaKey,
                                                     SiteLayout siteLayout, FilmCue update) {
    _world.DestroySiteProp(siteLayout.Index);
    const Handle film(Place(original, siteLayout));
    // This film does not destroy itself as the other does, so it is destroyed when this method is
    // left, by an exception too.
    const Subscription ended([film] {
        if (film) Destroy(film.Get());
    });
    const auto playDialogue = [this, restrictAreaKey]() -> Task<> {
        return WaitForEnd(_restrictAreas.PlayDialogAsync(restrictAreaKey, RestrictDialogue::Reward));
    };
    co_await film->GetComponent<RestrictAreaLongTake>()->PlayAsync(
        update, playDialogue, RotationCW4Utils::GetQuaternionAroundUpAxis(_restrictAreas[restrictAreaKey].RotationCW));
}

SceneObject& SiteLongTakePlayer::Place(const SceneObject& original, const SiteLayout& siteLayout) const {
    // The container goes along for the members that a film has injected, such as the input flag of
    // the restricted area's film.
    SceneObject& film = Templates::Instantiate(original, &_root, _container);
    film.GetTransform().SetLocalPosition(siteLayout.Center().ToUnit3F());
    return film;
}

}
