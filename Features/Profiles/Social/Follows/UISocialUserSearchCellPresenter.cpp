/*
 * Fills the cell of a found player and hides its home button while the player is already visiting
 * that one's village.
 */
#include "Features/Profiles/Social/Follows/UISocialUserSearchCellPresenter.h"

#include "Model/Records/Village/SomeoneVillageVisitInfoProvider.h"

namespace Nimb::Game {

void UISocialUserSearchCellPresenter::LoadContents(const Model::UserInfoRecord& user, VisitAction callback) {
    LoadContentsInternal(user);
    _callback = std::move(callback);
    // Decided only at filling: after a change of village, the button stays as it is until the cell
    // is loaded again.
    _homeButton->SetActive(!_visitInfo->IsVisitVillageOwner(user.Mid()));
}

void UISocialUserSearchCellPresenter::Describe(ComponentRecord<UISocialUserSearchCellPresenter>& record) {
    using Self = UISocialUserSearchCellPresenter;
    record.Extends<UISocialUserCellPresenterBase>();
    record.Fields<&Self::_homeButton>();
    record.Operations<&Self::HandleOnClickHome>();
    record.Injects<&Self::_visitInfo>();
}

namespace {
const RegisterComponent<UISocialUserSearchCellPresenter> registeredUISocialUserSearchCellPresenter;
}

}
