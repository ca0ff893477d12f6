#pragma once

#include "Base/Geometry/CameraTranslator.h"
#include "Base/Geometry/Site.h"
#include "Base/Records/RewardGroup.h"
#include "Features/Restoration/Fwd.h"
#include "Game/Gains/GainFlow.h"

namespace Nimb::Game {

// Shows what the land has yielded, from where it was found.
class SiteGains : public Object {
public:
    SiteGains(GainFlow& gainFlow, IRewardReceiveFlow& rewardReceiveFlow, const ResourcePropRichTable& props,
              const CameraTranslator& cameraTranslator, Named<Transform, "MyVillageRoot"> root)
        : _gainFlow(gainFlow),
          _rewardReceiveFlow(rewardReceiveFlow),
          _props(props),
          _cameraTranslator(cameraTranslator),
          _root(root) {}

    // Of one collection.
    RewardGroup GetPropCollectRewardGroup(const SiteLayout& siteLayout) const;
    Subscription IssueToken(GainEffectSource source) { return _gainFlow.IssueToken(source); }
    // Items have a popup, all else flies to the head-up display.
    Task<> ShowAsync(SiteLayout siteLayout, GainEffectSource source);

private:
    Vector2 GetGainHudPosition(const CMeter2& center) const;

    GainFlow& _gainFlow;
    IRewardReceiveFlow& _rewardReceiveFlow;
    const ResourcePropRichTable& _props;
    const CameraTranslator& _cameraTranslator;
    const Transform& _root;
};

}
