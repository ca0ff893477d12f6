#pragma once

#include "Game/Openers/Fwd.h"

// What creators and their blueprints need of each other's screens.
namespace Nimb::Game {

// Tells the player of blueprints that came to him.
struct INoticeNewBlueprintAcquiredService {
    virtual ~INoticeNewBlueprintAcquiredService() = default;
    // Without a way to them.
    virtual void NoticeNewBlueprintAcquiredNotShortCut(int count) = 0;
};

// The card by which a creator is known, as a part of other screens.
struct ICreatorLicensePresenter {
    virtual ~ICreatorLicensePresenter() = default;
    virtual void LoadContents(const UserInfoRecord& creator, const CreatorBlueprintSummaryRecord& summary) = 0;
    // Says that it is the player's own.
    virtual void PlayYouMarkTweenAnimation() = 0;
};

}
