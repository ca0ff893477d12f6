/*
 * Keeps at most one effect for each wild site, from Decorate to Undecorate. Decorate subscribes to
 * cleaning and unlocking and then goes through the groups already unlocked. These ways all end in
 * CreateEffect, which takes the old effect away before it decides on a new one, so repeated calls
 * for a site leave no doubles.
 */
#include "Features/Restoration/Sites/Effects/SitePropEffectDecorator.h"

#include "Base/Records/VillageLayout.h"
#include "Data/Tables/Village/ResourcePropRichTable.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Restoration/Groups/SiteGroupWorldEventProcessor.h"
#include "Features/Restoration/Sites/Effects/SitePropEffectFactory.h"
#include "Model/Transactions/Commands/VillageCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

void SitePropEffectDecorator::Decorate() {
    _subscriptions += _notifier->Subscribe<UpdateCleanSiteCommand>(
        [this](const UpdateCleanSiteCommand& command) { CreateEffect(command.SiteIndex); });
    _subscriptions += _unlockEvents->OnAfterSiteGroupWorldUpdate.Subscribe(
        [this](SiteGroupIndex group) { HandleUnlockSiteGroup(group); });
    for (const SiteGroupLayout& group : _layout->SiteGroups()) {
        if (_unlockRecord->IsUnlocked(group.Index)) HandleUnlockSiteGroup(group.Index);
    }
}

void SitePropEffectDecorator::Undecorate() {
    // Comes before the effects go, so that no event can add one afterwards.
    _subscriptions.Dispose();
    while (!_activeEffects.empty()) TryDestroyEffect(_activeEffects.begin()->first);
}

void SitePropEffectDecorator::CreateEffect(VillageSiteIndex site) {
    TryDestroyEffect(site);
    // The old effect is gone by now, so a site that has become owned is left bare.
    if (_sites->IsOwnedSite(site)) return;
    const SiteLayout& siteLayout = (*_layout)[site];
    const SiteCleanRecord* progress = _sites->TryGetProgressSite(site);
    const SitePropKey key = _props->GetSitePropKey(siteLayout, progress ? progress->CollectingCount : 0);
    if (!_factory->HasEffect(key)) return;
    SceneObject& effect = _factory->Create(key);
    effect.GetTransform().SetLocalPosition(siteLayout.ChunkMin.ToMeter().ToUnit3F());
    // The key is kept because the factory needs it to return the object to the right pool.
    _activeEffects[site] = {key, effect};
}

void SitePropEffectDecorator::TryDestroyEffect(VillageSiteIndex site) {
    const auto found = _activeEffects.extract(site);
    // The entry leaves the map even when its object is already gone, which also lets the loop in
    // Undecorate end.
    if (found && found.mapped().Object) _factory->Destroy(found.mapped().Key, *found.mapped().Object);
}

void SitePropEffectDecorator::HandleUnlockSiteGroup(SiteGroupIndex group) {
    for (const VillageSiteIndex site : _layout->GetIncludeSiteIndexes(group)) CreateEffect(site);
}

void SitePropEffectDecorator::Describe(ComponentRecord<SitePropEffectDecorator>& record) {
    using Self = SitePropEffectDecorator;
    record.Injects<&Self::_factory, &Self::_notifier, &Self::_layout, &Self::_props, &Self::_unlockRecord,
                   &Self::_sites, &Self::_unlockEvents>();
}

}
