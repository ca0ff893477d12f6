#pragma once

#include "Features/Profiles/Social/SocialPopupOpener.h"
#include "Framework/Looks/Selection/UIElementTabButtonGroup.h"

namespace Nimb::Game {

class UISocialFollowListPresenter;
class UISocialGiftLogListPresenter;
class UISocialLogListPresenter;
class UISocialUserSearchPresenter;

// What others have done for the player, whom he follows, and a search for players.
class UISocialPopupPresenter : public Component {
public:
    void InitFollowCount(int followingCount, int followerCount);
    void LoadContents(SocialContentsType type);

    void OnDestroy() override;
    static void Describe(ComponentRecord<UISocialPopupPresenter>& record);

private:
    void Construct();
    void OnSelectTab(int index);

    Handle<Framework::UIElementTabButtonGroup> _tabGroup;
    // Its states are the tabs.
    Handle<Framework::SimpleFSMController> _contentsFSMController;
    Handle<UISocialLogListPresenter> _socialLogList;
    Handle<UISocialGiftLogListPresenter> _giftLogList;
    Handle<UISocialFollowListPresenter> _followList;
    Handle<UISocialUserSearchPresenter> _userSearch;
    Subscription _tabs;
};

}
