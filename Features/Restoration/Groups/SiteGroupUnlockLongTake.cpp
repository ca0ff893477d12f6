/*
 * Plays the film of land being opened and lets the flow wait for moments in it through three
 * signals. PlayAsync sets the film over the group, runs the timeline and then destroys the film's
 * object. On land with a restricted area, a separate effect is placed at the core of that area and
 * outlives the film.
 */
#include "Features/Restoration/Groups/SiteGroupUnlockLongTake.h"

#include "Base/Records/VillageLayout.h"
#include "Base/Scenes/Directors.h"
#include "Data/Tables/Village/RestrictAreaTables.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/IfAlive.h"
#include "Engine/Timelines/Director.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Rules/Land/RestrictAreaChecker.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<DiscoverRestrictAreaVfxPlayer> registeredDiscoverRestrictAreaVfxPlayer;
const RegisterComponent<SiteGroupUnlockLongTake> registeredSiteGroupUnlockLongTake;
}

void DiscoverRestrictAreaVfxPlayer::Play(const RestrictAreaType& areaType) {
    // Big areas take state 0, and every other type takes state 1.
    _fsmController->SetStateWithoutTransition(areaType == RestrictAreaType("Big") ? 0 : 1);
}

void DiscoverRestrictAreaVfxPlayer::Describe(ComponentRecord<DiscoverRestrictAreaVfxPlayer>& record) {
    record.Fields<&DiscoverRestrictAreaVfxPlayer::_fsmController>();
}

Task<> SiteGroupUnlockLongTake::PlayAsync(SiteGroupIndex group) {
    // Kept before the timeline starts, as the handler for restricted areas reads it while the film
    // plays.
    _group = group;
    GetTransform().SetLocalPosition((*_layout)[group].Center().ToUnit3F());
    co_await Base::PlayAsync(*_timeline);
    // The object may have been destroyed while the timeline ran, so it is asked first.
    if (IsAlive()) Destroy(&Owner());
}

void SiteGroupUnlockLongTake::HandlePlayDiscoverRestrictArea() {
    // Land without a restricted area shows no effect. The effect is not awaited, so loading it
    // does not hold up the film.
    if (const auto area = _restrictAreas->TryGetRestrictAreaKeyBySiteGroupIndex(_group)) DiscoverAsync(*area);
}

Task<> SiteGroupUnlockLongTake::DiscoverAsync(RestrictAreaKey area) {
    const RestrictPositionInfo& position = (*_restrictAreas)[area];
    const auto* original =
        co_await IfAlive(*this, AssetCatalog::Instance().LoadAsync<SceneObject>("VfxRestrictFocusing"));
    // Placed beside the film and not under it, or it would vanish as soon as the film destroys
    // itself.
    SceneObject& effect = Templates::Instantiate(*original, GetTransform().Parent());
    // The centre of the site with the core prop, which need not be the centre of the opened group.
    effect.GetTransform().SetLocalPosition((*_layout)[position.CoreResourceProp.SiteIndex].Center().ToUnit3F());
    effect.GetTransform().SetLocalRotation(RotationCW4Utils::GetQuaternionAroundUpAxis(position.RotationCW));
    effect.GetComponent<DiscoverRestrictAreaVfxPlayer>()->Play(position.AreaType);
    constexpr double effectSeconds = 5;
    // The effect has no owner that waits for it, so its removal is set here, five seconds ahead.
    Destroy(&effect, effectSeconds);
}

// A film switched off early would leave the flow waiting forever, so signals still open are
// cancelled; those already given keep their result.
void SiteGroupUnlockLongTake::OnDisable() {
    for (CompletionSource<>* signal : {&_updateSiteCloud, &_updateSiteGroup, &_updateRestrictArea}) {
        signal->TrySetCancelled();
    }
}

void SiteGroupUnlockLongTake::Describe(ComponentRecord<SiteGroupUnlockLongTake>& record) {
    using Self = SiteGroupUnlockLongTake;
    record.Fields<&Self::_timeline>();
    record.Injects<&Self::_layout, &Self::_restrictAreas>();
    record.Operations<&Self::HandleUpdateSiteCloud, &Self::HandleUpdateSiteGroup, &Self::HandlePlayDiscoverRestrictArea,
                      &Self::HandlePlayDiscoverRestrictAreaDialogue>();
}

}
