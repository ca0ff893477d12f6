/*
 * Offers two ways into the social popup, each made of the events it serves, a test whether it is
 * open, and the action.
 */
#include "Features/Profiles/Social/SocialWays.h"

#include "Features/Profiles/Social/SocialPopupOpener.h"
#include "Framework/System/IFeatureLock.h"

namespace Nimb::Game {

std::vector<Way> SocialWays::GetWays() {
    using enum PlayEventType;
    // The lock is asked at each test, so a later unlock counts without new ways. The lambdas hold
    // this, so the provider must outlive the ways it returns.
    return {{{SendSpecialBlockGiftCount, Event_SendSpecialBlockGiftCount},
             [this](const PlayCondition&) { return _featureLock.IsUnlocked(FeatureType::SocialPopup); },
             [this](const PlayCondition&) { return _opener.OpenAsync(SocialContentsType::Follow); }},
            {{CityRatingVisitStampCount, Event_CityRatingVisitStampCount},
             [](const PlayCondition&) { return true; },
             [this](const PlayCondition&) { return _opener.OpenAsync(SocialContentsType::SocialLog); }}};
}

}
