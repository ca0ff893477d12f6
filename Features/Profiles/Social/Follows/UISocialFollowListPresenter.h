#pragma once

#include <optional>
#include <vector>

#include "Engine/Interface/ListView.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Profiles/Fwd.h"
#include "Framework/Looks/Selection/UIElementTabButtonGroup.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Nimb::Game {

class UISocialFollowCountPresenter : public Component {
public:
    void LoadContents(int count);
    static void Describe(ComponentRecord<UISocialFollowCountPresenter>& record);

private:
    Handle<UIText> _countText;
};

// Whom the player follows, and who follows him. The next page comes when the last row is in sight.
class UISocialFollowListPresenter : public Component {
public:
    void InitFollowCount(int followingCount, int followerCount);
    void LoadContents();
    Task<bool> OnClickUserFollow(UserInfoRecord user, bool isFollowing);

    void OnAwake() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UISocialFollowListPresenter>& record);

private:
    // In the order of the tabs.
    enum class SocialFollowType { Following, Follower };
    struct FollowUserInfo {
        // As it was when the page came.
        bool IsFollow;
        Model::UserInfoRecord UserInfoRecord;
    };
    struct FollowData {
        std::vector<FollowUserInfo> FollowUserInfoRecords;
        // Where the next page begins. Empty behind the last one.
        std::string LastOrderId;
    };

    void OnSelectTab(int index);
    Task<> RefreshCountsAsync();
    void RequestFollowUserList();
    Task<> RequestFollowUserListAsync(SocialFollowType type, std::string lastOrderId, CancellationToken token);
    void ShowEntries(ListPosition position);
    ListViewItem* OnGetItemByIndex(ListView& list, int index);
    void LoadCell(const ListViewItem& item, const FollowUserInfo& info);
    void RefreshCellOf(Mid mid);

    Handle<ListView> _listView;
    Handle<Framework::UIElementTabButtonGroup> _tabGroup;
    // Its states: nobody is followed, nobody follows, and some do.
    Handle<Framework::SimpleFSMController> _existFollowFSMController;
    Handle<UISocialFollowCountPresenter> _followingCount, _followerCount;
    Network::ISocialApi* _socialApi = nullptr;
    IFollowService* _followService = nullptr;
    Transactor* _transactor = nullptr;
    const UserRecord* _user = nullptr;
    const Model::FollowUserUpdateCache* _followUserUpdateCache = nullptr;
    Container* _container = nullptr;

    FollowData _followUserData;
    std::optional<SocialFollowType> _currentTab;
    // Of the tab that is shown. Pages of the other one are dropped.
    CancellationSource _pages;
    OneFlow _paging;
    Subscription _tabs;
    Subscriptions _follows;
};

}
