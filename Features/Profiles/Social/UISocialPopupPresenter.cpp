/*
 * Switches the social popup between its four tabs and loads the one selected. LoadContents does
 * not load directly: it selects a tab, and the event subscribed to in Construct brings the index
 * to OnSelectTab. A tap on a tab takes the same path, so both load alike.
 */
#include "Features/Profiles/Social/UISocialPopupPresenter.h"

#include "Base/Types/Value.h"
#include "Features/Profiles/Social/Follows/UISocialFollowListPresenter.h"
#include "Features/Profiles/Social/Follows/UISocialUserSearchPresenter.h"
#include "Features/Profiles/Social/Logs/UISocialLogListPresenters.h"

namespace Nimb::Game {

void UISocialPopupPresenter::Construct() {
    _tabs = _tabGroup->OnSelectTab.Subscribe([this](int index) { OnSelectTab(index); });
}

void UISocialPopupPresenter::OnDestroy() {
    // First, so that no tab event reaches the lists once they are disposed.
    _tabs.Dispose();
    _socialLogList->Dispose();
    _giftLogList->Dispose();
}

void UISocialPopupPresenter::InitFollowCount(int followingCount, int followerCount) {
    _followList->InitFollowCount(followingCount, followerCount);
}

void UISocialPopupPresenter::LoadContents(SocialContentsType type) {
    // The enum value is the tab index, so Follow selects tab 2. Forced makes the tab load even if
    // it is already selected.
    _tabGroup->SelectTab(static_cast<int>(type), Framework::Reselection::Forced);
}

void UISocialPopupPresenter::OnSelectTab(int index) {
    _contentsFSMController->SetStateWithoutTransition(index);
    // A new tab needs an enum value in the same place, a state in the controller and a case here.
    switch (static_cast<SocialContentsType>(index)) {
        case SocialContentsType::SocialLog: return _socialLogList->LoadContents();
        case SocialContentsType::GiftLog: return _giftLogList->LoadContents();
        case SocialContentsType::Follow: return _followList->LoadContents();
        case SocialContentsType::Search: return _userSearch->Reset();
    }
    // Reached only by an index outside 0 to 3, as each case returns.
    ThrowOutOfRange("index", index);
}

void UISocialPopupPresenter::Describe(ComponentRecord<UISocialPopupPresenter>& record) {
    using Self = UISocialPopupPresenter;
    record.Fields<&Self::_tabGroup, &Self::_contentsFSMController, &Self::_socialLogList, &Self::_giftLogList,
                  &Self::_followList, &Self::_userSearch>();
    record.Construct(&Self::Construct);
}

namespace {
const RegisterComponent<UISocialPopupPresenter> registeredUISocialPopupPresenter;
}

}
