/*
 * Holds the observable values of one player's profile together with the small changes made to
 * them. The values are filled first, by SetSummary, SetImages and direct sets. After that the
 * Apply methods and CancelLike each set one of the three flags and move its count by one, so that
 * flag and count stay in step.
 */
#pragma once

#include <map>

#include "Base/Records/CompositeKeys.h"
#include "Engine/Core/Observable.h"
#include "Game/Openers/Fwd.h"
#include "Model/Records/Creators/CreatorRecords.h"

namespace Nimb::Game {

// What the game shows of one player. Screens follow its values; a servant keeps them true.
struct UIUserProfilePopupModel : Object {
    bool IsMyProfile = false;
    // The screen may offer a visit.
    bool IsVisitable = false;
    ObservableValue<Model::UserInfoRecord> UserInfoRecord;
    ObservableValue<int> FollowCount;
    ObservableValue<int> FollowerCount;
    ObservableValue<int> TotalVisitorCount;
    ObservableValue<int> TotalLikeCount;
    // What the player has done for this one.
    ObservableValue<bool> IsFollowingUser;
    ObservableValue<bool> IsLikingUser;
    ObservableValue<bool> IsVisitedUser;
    // Empty for slots without a picture.
    std::map<RepresentativeImageSlotType, std::string> ExistsRepresentativeImageUrls;
    // Empty unless it is a creator.
    std::optional<Model::CreatorBlueprintSummaryRecord> CreatorBlueprintSummaryRecord;

    Base::Mid Mid() const { return UserInfoRecord.Get().Mid(); }
    const std::string& UserName() const { return UserInfoRecord.Get().User.Name; }

    void SetSummary(const SocialLogSummary& summary) {
        FollowCount.Set(summary.FollowCount);
        FollowerCount.Set(summary.FollowerCount);
        TotalVisitorCount.Set(summary.VisitHomeCount);
        TotalLikeCount.Set(summary.VillageLikeCount);
    }
    // The position in the list becomes the slot type, so urls[0] fills the slot of value 0. Slots
    // beyond the end of a shorter list keep what they had.
    void SetImages(const std::vector<std::string>& urls) {
        for (std::size_t i = 0; i < urls.size(); ++i) {
            ExistsRepresentativeImageUrls[static_cast<RepresentativeImageSlotType>(i)] = urls[i];
        }
    }
    void ApplyFollow() { Change(IsFollowingUser, true, FollowerCount); }
    void ApplyUnfollow() { Change(IsFollowingUser, false, FollowerCount); }
    void ApplyLike() { Change(IsLikingUser, true, TotalLikeCount); }
    void CancelLike() { Change(IsLikingUser, false, TotalLikeCount); }
    void ApplyVisit() { Change(IsVisitedUser, true, TotalVisitorCount); }
    void SetName(const std::string& name) {
        // The name lies inside the observed record, so a changed copy goes back through Set as a
        // whole.
        Model::UserInfoRecord renamed = UserInfoRecord.Get();
        renamed.User.Name = name;
        UserInfoRecord.Set(std::move(renamed));
    }

private:
    // Counts on every call without looking at the old flag: two calls with true take 3 to 5.
    // Callers must know that the change is new.
    static void Change(ObservableValue<bool>& done, bool isDone, ObservableValue<int>& count) {
        done.Set(isDone);
        count.Set(count.Get() + (isDone ? 1 : -1));
    }
};
using UserProfileModelPointer = std::shared_ptr<UIUserProfilePopupModel>;

}
