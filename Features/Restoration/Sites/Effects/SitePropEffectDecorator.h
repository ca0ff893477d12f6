#pragma once

#include <unordered_map>

#include "Base/Geometry/Site.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Features/Restoration/Fwd.h"
#include "World/Streaming/Scaffolds/VillageScaffoldDecorator.h"

namespace Nimb::Game {

class SitePropEffectFactory;

// Lets the wild sites that the player can work on live: each has the effect that belongs to what stands there.
class SitePropEffectDecorator : public Component, public IMyVillageDecorator {
public:
    void Decorate() override;
    void Undecorate() override;
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<SitePropEffectDecorator>& record);

private:
    struct ActiveEffect {
        SitePropKey Key;
        Handle<SceneObject> Object;
    };

    // In place of the one that was there.
    void CreateEffect(VillageSiteIndex site);
    void TryDestroyEffect(VillageSiteIndex site);
    void HandleUnlockSiteGroup(SiteGroupIndex group);

    SitePropEffectFactory* _factory = nullptr;
    TransactionNotifier* _notifier = nullptr;
    const VillageLayout* _layout = nullptr;
    const ResourcePropRichTable* _props = nullptr;
    const SiteGroupUnlockRecord* _unlockRecord = nullptr;
    const SiteCleanRecordSet* _sites = nullptr;
    SiteGroupUnlockEventBus* _unlockEvents = nullptr;

    std::unordered_map<VillageSiteIndex, ActiveEffect> _activeEffects;
    Subscriptions _subscriptions;
};

}
