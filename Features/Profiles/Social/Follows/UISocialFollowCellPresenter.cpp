/*
 * Shows one user with a button to follow him or to stop. A click runs the callback given at
 * loading, and the button changes only after that has reported success.
 */
#include "Features/Profiles/Social/Follows/UISocialFollowCellPresenter.h"

#include "Engine/Tasks/IfAlive.h"

namespace Nimb::Game {

void UISocialFollowCellPresenter::LoadContents(const Model::UserInfoRecord& user, bool isFollow,
                                               FollowAction callback) {
    LoadContentsInternal(user);
    // Replaces the former callback, as a row can be loaded again for another user.
    _callback = std::move(callback);
    Show(isFollow);
}

void UISocialFollowCellPresenter::Change(bool isFollowing) {
    // isFollowing is copied into the lambda, because the flow can outlast this call.
    _changing.Run([=, this] { return ChangeAsync(isFollowing); });
}

Task<> UISocialFollowCellPresenter::ChangeAsync(bool isFollowing) {
    // Noted before the wait, to be compared afterwards.
    const Mid mid = UserInfoRecord.Mid();
    const bool isDone = co_await IfAlive(*this, _callback(UserInfoRecord, isFollowing));
    // The row may show somebody else by now.
    if (isDone && UserInfoRecord.Mid() == mid) Show(isFollowing);
}

void UISocialFollowCellPresenter::Describe(ComponentRecord<UISocialFollowCellPresenter>& record) {
    using Self = UISocialFollowCellPresenter;
    record.Extends<UISocialUserCellPresenterBase>();
    record.Fields<&Self::_followFSMController>();
    record.Operations<&Self::HandleOnClickFollow, &Self::HandleOnClickUnFollow>();
}

namespace {
const RegisterComponent<UISocialFollowCellPresenter> registeredUISocialFollowCellPresenter;
}

}
