#pragma once

#include "Base/Geometry/Site.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Features/Restoration/Fwd.h"

namespace Nimb::Game {

// Shows what fell from the sky, the larger the larger.
class DiscoverRestrictAreaVfxPlayer : public Component {
public:
    void Play(const RestrictAreaType& areaType);
    static void Describe(ComponentRecord<DiscoverRestrictAreaVfxPlayer>& record);

private:
    Handle<Framework::SimpleFSMController> _fsmController;
};

// The film over land whose clouds go. It plays once and is gone then. Its timeline calls the handlers, and ends the
// waits by that; a film that is cut off cancels them.
class SiteGroupUnlockLongTake : public Component {
public:
    Task<> PlayAsync(SiteGroupIndex group);
    Task<> WaitUpdateSiteCloudAsync() const { return _updateSiteCloud.GetTask(); }
    Task<> WaitUpdateSiteGroupAsync() const { return _updateSiteGroup.GetTask(); }
    Task<> WaitUpdateRestrictAreaAsync() const { return _updateRestrictArea.GetTask(); }

    void HandleUpdateSiteCloud() { _updateSiteCloud.TrySetResult(); }
    void HandleUpdateSiteGroup() { _updateSiteGroup.TrySetResult(); }
    void HandlePlayDiscoverRestrictArea();
    void HandlePlayDiscoverRestrictAreaDialogue() { _updateRestrictArea.TrySetResult(); }

    void OnDisable() override;
    static void Describe(ComponentRecord<SiteGroupUnlockLongTake>& record);

private:
    Task<> DiscoverAsync(RestrictAreaKey area);

    Handle<Director> _timeline;
    const VillageLayout* _layout = nullptr;
    const RestrictAreaChecker* _restrictAreas = nullptr;
    SiteGroupIndex _group;
    CompletionSource<> _updateSiteCloud, _updateSiteGroup, _updateRestrictArea;
};

}
