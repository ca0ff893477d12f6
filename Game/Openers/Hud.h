#pragma once

#include "Engine/Tasks/Cancellation.h"
#include "Game/Openers/Fwd.h"

// The interface that lies over the world, as other features use it. Owners of a request take it back themselves.
namespace Nimb::Game {

// Why there is no village to see.
enum class EmptyCellType { EmptyVillage, Wasteland, NetworkFailure };

// Whose place this is. Each content has a token, and nothing happens for that of an older content.
struct ITopLeftGroupManager {
    virtual ~ITopLeftGroupManager() = default;
    virtual int ShowMyProfile() = 0;
    virtual int ShowOtherUserWaiting() = 0;
    // Fills in who it is that the player waits for. The cancellation ends the greeting of a new visitor.
    virtual void SetOtherUser(int token, const UserInfoRecord& userInfoRecord, UserProfileServant& userProfileServant,
                              bool showFootprintNotice, CancellationToken visitEffectCancellationToken) = 0;
    virtual int Show(EmptyCellType emptyCellType) = 0;
    // False while that kind is shown already.
    virtual bool NeedUpdate(EmptyCellType emptyCellType) const = 0;
    virtual void HideAndClear(int token) = 0;
};

// Shows or hides all parts together. The newest request counts.
struct IGlobalUIActiveStackCollection {
    virtual ~IGlobalUIActiveStackCollection() = default;
    virtual void SetAll(const FlagOwner& key, bool active) = 0;
    virtual void UnsetAll(const FlagOwner& key) = 0;
};

// The buttons along the lower edge.
struct IGlobalTabBar {
    virtual ~IGlobalTabBar() = default;
    // The market shows what that player has published.
    virtual void SetPublishedBlueprintRepoForMarket(const UserInfoRecord& marketOwner,
                                                    std::shared_ptr<PublishedBlueprintRecordSet> records) = 0;
    virtual void UnsetPublishedBlueprintRepoForMarket() = 0;
    virtual void SetHomeButtonActive(bool isActive) = 0;
    virtual void SetSocialButtonActive(bool isActive) = 0;
};

}
