/*
 * Runs the player's own profile popup and changes between its tabs. LoadContents subscribes to the
 * tab group and so has to come before SelectTab; taps and SelectTab then both arrive in
 * ChangeContentsAsync. Leaving the wardrobe saves the looks before the contents change, and
 * leaving the share tab resolves the mark for new backgrounds. When the popup exits, RunAsync does
 * this last work.
 */
#include "Features/Profiles/Own/UIMyProfilePopupPresenter.h"

#include "Engine/Tasks/IfAlive.h"
#include "Features/Profiles/Own/Card/NewProfileCardBackgroundRedDotFlag.h"
#include "Features/Profiles/Own/UIUserProfileMyPresenter.h"
#include "Features/Profiles/Wardrobe/MypoCustomizeServant.h"
#include "Features/Profiles/Wardrobe/UIMypoCustomizePresenter.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Framework/Widgets/Previews/CostumeIconRotationStartTimeCache.h"

namespace Nimb::Game {

void UIMyProfilePopupPresenter::LoadContents(UserProfileModelPointer model) {
    _userProfileMyPresenter->LoadContents(std::move(model));
    _subscriptions += _tabGroup->OnSelectTab.Subscribe([this](int index) {
        _changing.Run([=, this] { return ChangeContentsAsync(static_cast<UserProfileTabType>(index)); });
    });
    const auto showNew = [this](bool isNew) { _myProfileShareTabNewDotGO->SetActive(isNew); };
    _subscriptions += _newProfileCardBackgroundRedDotFlag->OnChange.Subscribe(showNew);
    // The handler covers later changes; the value of this moment is put in by hand.
    showNew(_newProfileCardBackgroundRedDotFlag->Value());
    ShowPipo();
}

void UIMyProfilePopupPresenter::SelectTab(UserProfileTabType tab) {
    // Forced, so that choosing the tab that is already selected still counts as a choice.
    _tabGroup->SelectTab(static_cast<int>(tab), Framework::Reselection::Forced);
}

Task<> UIMyProfilePopupPresenter::ChangeContentsAsync(UserProfileTabType tab) {
    // Empty at first, and an empty optional differs from every tab, so the first choice sets the
    // state without saving or resolving anything.
    const auto left = _currentContents;
    if (left != tab) {
        // The contents change only once the save has ended, and not at all if the popup is gone by
        // then.
        if (left == UserProfileTabType::Mypo) co_await IfAlive(*this, SaveLooksAsync());
        if (left == UserProfileTabType::Share) _newProfileCardBackgroundRedDotFlag->Resolve();
        _changeContentsFSMController->SetStateWithoutTransition(static_cast<int>(tab));
        _currentContents = tab;
    }
    // Outside the check above, so choosing the wardrobe again restarts its times even though the
    // contents stay.
    if (tab == UserProfileTabType::Mypo) ShowWardrobe();
}

Task<> UIMyProfilePopupPresenter::SaveLooksAsync() {
    // Both scopes last until the coroutine ends, so input and the loading flag are given back on
    // an exception too.
    const Framework::InputIgnoreFlagScope untouched(*_inputIgnoreFlag, *this);
    const Framework::LoadingFlagScope loading(*_loadingFlag);
    ShowPipo();
    co_await IfAlive(*this, _mypoCustomizeServant->ApplyAsync());
}

void UIMyProfilePopupPresenter::ShowWardrobe() {
    _costumeIconRotationStartTimeCache->ResetTime();
    // std::exchange hands back the old value and leaves true: the first visit sees false and
    // loads, later ones see true and skip it.
    if (!std::exchange(_isLoadedMypoCustomizePresenter, true)) _mypoCustomizePresenter->LoadContents();
    _mypoCustomizeServant->WriteStartTime();
}

void UIMyProfilePopupPresenter::ShowPipo() {
    // Reset first, so that nothing of the former looks stays under the new ones.
    _pipo->Skeleton().ResetAppearance();
    _pipo->Skeleton().ApplyAppearance(_mypoCustomizeServant->GetCurrentAppearanceAsset());
}

Task<> UIMyProfilePopupPresenter::RunAsync() {
    if (_currentContents == UserProfileTabType::Share) _newProfileCardBackgroundRedDotFlag->Resolve();
    // Started but not awaited: the finished task returned below lets the exit go on at once.
    _mypoCustomizeServant->ApplyAsync();
    return {};
}

void UIMyProfilePopupPresenter::Describe(ComponentRecord<UIMyProfilePopupPresenter>& record) {
    using Self = UIMyProfilePopupPresenter;
    record.Fields<&Self::_userProfileMyPresenter, &Self::_mypoCustomizePresenter, &Self::_changeContentsFSMController,
                  &Self::_tabGroup, &Self::_myProfileShareTabNewDotGO, &Self::_pipo>();
    record.Operations<&Self::HandleOnClickLeaveMypo>();
    record.Injects<&Self::_mypoCustomizeServant, &Self::_inputIgnoreFlag, &Self::_loadingFlag,
                   &Self::_costumeIconRotationStartTimeCache, &Self::_newProfileCardBackgroundRedDotFlag>();
}

namespace {
const RegisterComponent<UIMyProfilePopupPresenter> registeredUIMyProfilePopupPresenter;
}

}
