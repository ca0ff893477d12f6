/*
 * Works out what one collection at a site yields and shows it, in a popup or as gains placed at
 * the site's centre.
 */
#include "Features/Restoration/Sites/SiteGains.h"

#include "Data/Tables/Village/ResourcePropRichTable.h"
#include "Data/Tables/Village/ResourcePropTables.h"
#include "Engine/Objects/Transform.h"
#include "Game/Openers/Flows.h"

namespace Nimb::Game {

RewardGroup SiteGains::GetPropCollectRewardGroup(const SiteLayout& siteLayout) const {
    return _props.GetRewardInfo(siteLayout).RewardItems.ToRewardGroup();
}

Task<> SiteGains::ShowAsync(SiteLayout siteLayout, GainEffectSource source) {
    const RewardGroup rewards = GetPropCollectRewardGroup(siteLayout);
    // One functional item is enough to send the whole group to the popup, currencies included.
    if (rewards.HasItemType(ItemType::Functional)) return _rewardReceiveFlow.OpenRewardPopupAsync(rewards, {});
    return _gainFlow.RunWithTrackingAsync(source, rewards, GetGainHudPosition(siteLayout.Center()));
}

Vector2 SiteGains::GetGainHudPosition(const CMeter2& center) const {
    // The centre is local to the root, so it must become a world position before the camera can
    // place it on the screen.
    return _cameraTranslator.WorldPositionToUIPosition(_root.TransformPoint(center.ToUnit3F()));
}

}
