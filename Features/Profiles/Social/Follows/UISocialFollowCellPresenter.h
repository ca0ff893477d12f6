/*
 * Declares a row whose follow and unfollow clicks share one path. It calls no service itself: the
 * callback does the work.
 */
#pragma once

#include <functional>

#include "Features/Profiles/Social/Follows/UISocialUserCellPresenterBase.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

// Lets the player follow somebody, or end that.
class UISocialFollowCellPresenter : public UISocialUserCellPresenterBase {
public:
    // Whether it was done.
    using FollowAction = std::function<Task<bool>(Model::UserInfoRecord user, bool isFollowing)>;

    void LoadContents(const Model::UserInfoRecord& user, bool isFollow, FollowAction callback);
    void HandleOnClickFollow() { Change(true); }
    void HandleOnClickUnFollow() { Change(false); }
    static void Describe(ComponentRecord<UISocialFollowCellPresenter>& record);

private:
    // isFollowing is the state the player wants, not the present one.
    void Change(bool isFollowing);
    Task<> ChangeAsync(bool isFollowing);
    // Turned round because the followed state comes first: true selects state 0, false state 1.
    void Show(bool isFollow) { _followFSMController->SetStateWithoutTransition(!isFollow); }

    // Its states: followed, and not.
    Handle<Framework::SimpleFSMController> _followFSMController;
    FollowAction _callback;
    OneFlow _changing;
};

}
