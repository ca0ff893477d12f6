#pragma once

#include "Base/Geometry/Site.h"
#include "Engine/Tasks/Task.h"
#include "Features/Restoration/Fwd.h"
#include "Framework/System/ISoundPlayer.h"

namespace Nimb::Game {

enum class SiteBubbleEntrance;

// The site that the player has chosen: what stands there shines, and the bubble over it asks for a robot. There is one
// at most.
class SiteSelection : public Object {
public:
    SiteSelection(IResourceSiteBubbleManager& bubbles, SiteCleanWorldEventProcessor& world,
                  const SiteCleanRecordSet& records, const SiteWorkCosts& costs, const ResourcePropGroupTable& groups,
                  Framework::ISoundPlayer& soundPlayer)
        : _bubbles(bubbles),
          _world(world),
          _records(records),
          _costs(costs),
          _groups(groups),
          _soundPlayer(soundPlayer) {}

    // Whether a robot shall go there and can. Once the price could be read, a second tap on the site says yes as well.
    Task<bool> CommonBubbleProcess(SiteLayout siteLayout, SiteBubbleEntrance entrance);
    // Answers a question that is still open with no.
    void HideBubbleAndSiteDeselect();
    bool IsOtherSelected(VillageSiteIndex site) const {
        return _selectSitePropSceneObject && _selectSiteLayout.Index != site;
    }
    Vector3 BubblePosition() const;
    bool IsOnBubble(const SceneObject* touched) const;
    // Too new to be read, so that the next tap means neither yes nor no.
    bool IsPriceNew() const;

private:
    Task<bool> PromptBubble(SiteLayout siteLayout, SiteBubbleEntrance entrance);
    void Select(const SiteLayout& siteLayout);

    IResourceSiteBubbleManager& _bubbles;
    SiteCleanWorldEventProcessor& _world;
    const SiteCleanRecordSet& _records;
    const SiteWorkCosts& _costs;
    const ResourcePropGroupTable& _groups;
    Framework::ISoundPlayer& _soundPlayer;
    Handle<SceneObject> _selectSitePropSceneObject;
    SiteLayout _selectSiteLayout;
    // In seconds, also when the tap only brought up the price.
    double _tappedAt = 0;
};

}
