/*
 * Shows whom the player follows and who follows him, as two tabs over one paged list. Choosing a
 * tab empties the list, cancels the page under way and asks for the counts and a first page;
 * showing the last row asks for the next. _followUserData holds the rows and the order id from
 * which the next page goes on. Clicks in a row go to the follow service, and follow and unfollow
 * commands load the affected row again.
 */
#include "Features/Profiles/Social/Follows/UISocialFollowListPresenter.h"

#include <algorithm>

#include "Base/Numbers/NumberText.h"
#include "Base/Types/Value.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Profiles/Social/Follows/UISocialFollowCellPresenter.h"
#include "Game/Openers/Players.h"
#include "Model/Events/FollowUserUpdateCache.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/Commands/SocialCommands.h"
#include "Model/Transactions/Transactor.h"
#include "Protocol/Services/CommunityService.pb.h"

namespace Nimb::Game {

void UISocialFollowCountPresenter::LoadContents(int count) { _countText->Text = ToStringWithSIUnit(count); }

void UISocialFollowCountPresenter::Describe(ComponentRecord<UISocialFollowCountPresenter>& record) {
    record.Fields<&UISocialFollowCountPresenter::_countText>();
}

void UISocialFollowListPresenter::OnAwake() {
    // Starts with no rows; later only the item count changes, and the list asks for rows through
    // this callback.
    _listView->Initialize(0, [this](ListView& list, int index) { return OnGetItemByIndex(list, index); });
    _tabs = _tabGroup->OnSelectTab.Subscribe([this](int index) { OnSelectTab(index); });
}

void UISocialFollowListPresenter::OnEnable() {
    // Lasts only while the component is enabled, unlike the tab subscription, which stays until it
    // is destroyed.
    _follows += _transactor->Notifier.Subscribe<FollowUserCommand>(
        [this](const FollowUserCommand& command) { RefreshCellOf(command.Mid); });
    _follows += _transactor->Notifier.Subscribe<UnfollowUserCommand>(
        [this](const UnfollowUserCommand& command) { RefreshCellOf(command.Mid); });
}

void UISocialFollowListPresenter::OnDisable() { _follows.Dispose(); }

void UISocialFollowListPresenter::OnDestroy() {
    _tabs.Dispose();
    // The page request waits without IfAlive, so this cancelling is what keeps a late page from
    // touching a destroyed list.
    _pages.CancelAndDispose();
}

void UISocialFollowListPresenter::InitFollowCount(int followingCount, int followerCount) {
    _followingCount->LoadContents(followingCount);
    _followerCount->LoadContents(followerCount);
}

void UISocialFollowListPresenter::LoadContents() {
    // Forced, so that loading again fetches afresh even when this tab is already selected.
    _tabGroup->SelectTab(static_cast<int>(SocialFollowType::Following), Framework::Reselection::Forced);
}

void UISocialFollowListPresenter::OnSelectTab(int index) {
    // Checked before anything changes, so a wrong index leaves the list as it was.
    if (index < 0 || index > static_cast<int>(SocialFollowType::Follower)) ThrowOutOfRange("type", index);
    _currentTab = static_cast<SocialFollowType>(index);
    // The data and the item count go to zero together, so the list has no row of the former tab
    // left to ask for.
    _followUserData = {};
    _listView->SetItemCount(0);
    _listView->RefreshAllShownItems();
    // A page of the former tab still under way will stop at its token check and add no rows. The
    // source is then replaced, since a cancelled one would stop the new request too.
    _pages.CancelAndDispose();
    _pages = {};
    // A fresh flow as well, so the first page does not depend on a request of the former tab.
    _paging = {};
    // Not awaited, so the counts and the first page load side by side.
    RefreshCountsAsync();
    RequestFollowUserList();
}

Task<> UISocialFollowListPresenter::RefreshCountsAsync() {
    const auto [counts, commits] =
        co_await IfAlive(*this, CommitAsync(*_transactor, _socialApi->GetFollowCountInfoAsync(_user->Mid)));
    // The sent follows are those the player made, the received ones his followers.
    InitFollowCount(counts.Response->sendfollowcount(), counts.Response->receivefollowcount());
}

void UISocialFollowListPresenter::RequestFollowUserList() {
    // Tab, order id and token are handed over by value, so a later change of tab cannot alter a
    // request under way.
    _paging.Run(
        [this] { return RequestFollowUserListAsync(*_currentTab, _followUserData.LastOrderId, _pages.Token()); });
}

Task<> UISocialFollowListPresenter::RequestFollowUserListAsync(SocialFollowType type, std::string lastOrderId,
                                                               CancellationToken token) {
    constexpr int rowCount = 30;
    // Worked out before lastOrderId is moved into the request. An empty id stands for the first
    // page.
    const bool isFirstPage = lastOrderId.empty();
    const auto page = co_await _socialApi->GetFollowUserListAsync(
        type == SocialFollowType::Following ? Protocol::SEND : Protocol::RECEIVE, _user->Mid, rowCount,
        std::move(lastOrderId));
    // Throws after a change of tab or a destroy, before any member is touched.
    token.ThrowIfRequested();
    auto& users = _followUserData.FollowUserInfoRecords;
    // Whoever comes in typeb is entered as followed; entries of typec bring their own flag.
    for (const auto& user : page->typeb().profilelist()) users.push_back({true, Model::ToUserInfoRecord(user)});
    for (const auto& user : page->typec().profilelist()) {
        users.push_back({user.followtheuser(), Model::ToUserInfoRecord(user)});
    }
    // Once it comes back empty, OnGetItemByIndex asks for no further page.
    _followUserData.LastOrderId = page->orderid();
    // Later pages keep the player's place in the list; only the first one starts at the top.
    ShowEntries(isFirstPage ? ListPosition::Reset : ListPosition::Kept);
}

void UISocialFollowListPresenter::ShowEntries(ListPosition position) {
    constexpr int someState = 2;
    const int count = static_cast<int>(_followUserData.FollowUserInfoRecords.size());
    // Without rows the number of the tab picks the state, so each tab can have its own empty view;
    // with rows both use state 2.
    _existFollowFSMController->SetStateWithoutTransition(count > 0 ? someState : static_cast<int>(*_currentTab));
    // The item count needs no change here, as OnSelectTab has already set it to 0.
    if (count == 0) return;
    _listView->SetItemCount(count, position);
    if (position == ListPosition::Reset) _listView->RefreshAllShownItems();
}

ListViewItem* UISocialFollowListPresenter::OnGetItemByIndex(ListView& list, int index) {
    const auto& users = _followUserData.FollowUserInfoRecords;
    if (index < 0 || index >= std::ssize(users)) return nullptr;
    // With 30 users loaded, asking for row 29 requests the next page, unless the order id says
    // there is none.
    if (index == std::ssize(users) - 1 && !_followUserData.LastOrderId.empty()) RequestFollowUserList();
    ListViewItem& item = list.NewListViewItem();
    // Injection comes before LoadCell, which puts the row's component to use.
    item.InjectOnce(*_container);
    LoadCell(item, users[static_cast<std::size_t>(index)]);
    return &item;
}

void UISocialFollowListPresenter::LoadCell(const ListViewItem& item, const FollowUserInfo& info) {
    // The cache can know of a follow made after the page was loaded, so its answer goes first;
    // without one the loaded flag stands.
    const bool isFollow = _followUserUpdateCache->TryGet(info.UserInfoRecord.Mid()).value_or(info.IsFollow);
    item.GetComponent<UISocialFollowCellPresenter>()->LoadContents(
        info.UserInfoRecord, isFollow,
        [this](UserInfoRecord user, bool isFollowing) { return OnClickUserFollow(std::move(user), isFollowing); });
}

// Loads a user's row again if it is on show. A user who is not loaded, or whose row is out of
// sight, needs nothing now, since LoadCell asks the cache when the row appears.
void UISocialFollowListPresenter::RefreshCellOf(Mid mid) {
    const auto& users = _followUserData.FollowUserInfoRecords;
    const auto found =
        std::ranges::find_if(users, [&](const FollowUserInfo& info) { return info.UserInfoRecord.Mid() == mid; });
    if (found == users.end()) return;
    // A user's position in the data is also his row's index in the list.
    if (const auto* item = _listView->FindShownItem(static_cast<int>(found - users.begin()))) LoadCell(*item, *found);
}

Task<bool> UISocialFollowListPresenter::OnClickUserFollow(UserInfoRecord user, bool isFollowing) {
    if (!isFollowing) {
        const auto answer = co_await IfAlive(*this, _followService->UnfollowAsync(user.Mid(), user.User.Name));
        // The count comes from the answer instead of being reckoned here, so it also takes in
        // changes made elsewhere.
        _followingCount->LoadContents(answer.Response->sendfollowcount());
        co_return true;
    }
    const auto answer = co_await IfAlive(*this, _followService->FollowAsync(user.Mid(), user.User.Name));
    // On false the row leaves its button alone, and the count stays too.
    if (answer.Failed()) co_return false;
    _followingCount->LoadContents(answer.TryGetResponse()->sendfollowcount());
    co_return true;
}

void UISocialFollowListPresenter::Describe(ComponentRecord<UISocialFollowListPresenter>& record) {
    using Self = UISocialFollowListPresenter;
    record.Fields<&Self::_listView, &Self::_tabGroup, &Self::_existFollowFSMController, &Self::_followingCount,
                  &Self::_followerCount>();
    // A new service has to be listed here, or its pointer stays null.
    record.Injects<&Self::_socialApi, &Self::_followService, &Self::_transactor, &Self::_user,
                   &Self::_followUserUpdateCache, &Self::_container>();
}

namespace {
// Both components register themselves while the program's static objects are being built.
const RegisterComponent<UISocialFollowCountPresenter> registeredUISocialFollowCountPresenter;
const RegisterComponent<UISocialFollowListPresenter> registeredUISocialFollowListPresenter;
}

}
