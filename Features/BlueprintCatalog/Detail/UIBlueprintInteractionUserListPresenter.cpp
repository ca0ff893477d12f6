/*
 * Lists the buyers of a blueprint and lets the player follow or unfollow them. The list owns the
 * buyers and hands them out by index to cells that are used again for other buyers, while a cell
 * works on a copy of the one it shows. When a follow state has changed, the cell reports it
 * through OnChangedFollowing, so that the list's own entry changes too and the next cell for that
 * buyer shows it correctly.
 */
#include "Features/BlueprintCatalog/Detail/UIBlueprintInteractionUserListPresenter.h"

#include <algorithm>

#include "Base/Scenes/SceneObjects.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Hud/Profiles/ProfileWidgets.h"
#include "Game/Openers/Players.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIBlueprintInteractionUserListPresenter> registeredUIBlueprintInteractionUserListPresenter;
const RegisterComponent<UIBlueprintInteractionUserListCellPresenter>
    registeredUIBlueprintInteractionUserListCellPresenter;
}

void UIBlueprintInteractionUserListPresenter::OnAwake() {
    // Starts without items, as the buyers only come with LoadContents, which sets the real count.
    _listView->Initialize(0, [this](ListView&, int index) { return GetCell(index); });
}

void UIBlueprintInteractionUserListPresenter::LoadContents(std::vector<BlueprintBuyer> buyers) {
    // The buyers have to be in place before the count is set, since GetCell looks them up by
    // index.
    _buyers = std::move(buyers);
    _emptyCover->SetActive(_buyers.empty());
    _listView->SetItemCount(static_cast<int>(_buyers.size()));
}

ListViewItem* UIBlueprintInteractionUserListPresenter::GetCell(int index) {
    // An index outside the buyers gets no item. std::ssize is signed, so a negative index is not
    // turned into a huge one in the comparison.
    if (index < 0 || index >= std::ssize(_buyers)) return nullptr;
    ListViewItem& item = _listView->NewListViewItem();
    auto& cell = *item.GetComponent<UIBlueprintInteractionUserListCellPresenter>();
    // The callback is set only when InjectOnce returns true, so an item used again keeps the one
    // it has. Injection has to precede LoadContents, where the cell already reads _followService
    // and _player.
    if (item.InjectOnce(*_container)) {
        cell.OnChangedFollowing = [this](Mid mid, bool isFollowed) { HandleChangedFollowing(mid, isFollowed); };
    }
    cell.LoadContents(_buyers[static_cast<std::size_t>(index)]);
    return &item;
}

void UIBlueprintInteractionUserListPresenter::HandleChangedFollowing(Mid mid, bool isFollowed) {
    const auto buyer = std::ranges::find(_buyers, mid, [](const BlueprintBuyer& each) { return each.User.Mid(); });
    // The buyer may be missing if the list has been given other buyers while the request was under
    // way.
    if (buyer != _buyers.end()) buyer->IsFollowed = isFollowed;
}

void UIBlueprintInteractionUserListPresenter::Describe(
    ComponentRecord<UIBlueprintInteractionUserListPresenter>& record) {
    using Self = UIBlueprintInteractionUserListPresenter;
    record.Fields<&Self::_listView, &Self::_emptyCover>();
    record.Injects<&Self::_container>();
}

void UIBlueprintInteractionUserListCellPresenter::LoadContents(const BlueprintBuyer& buyer) {
    // A copy, so that the cell does not depend on the list's vector, which can be replaced while a
    // request is running.
    _buyer = buyer;
    _userProfile->LoadContents(buyer.User);
    ShowFollowing();
}

void UIBlueprintInteractionUserListCellPresenter::ShowFollowing() const {
    // Nobody follows himself.
    SetGOActive(*_followingFSMController, _followService && _buyer.User.Mid() != _player->Mid);
    _followingFSMController->SetStateWithoutTransition(_buyer.IsFollowed ? 0 : 1);
}

void UIBlueprintInteractionUserListCellPresenter::HandleOnClickProfile() {
    _userProfilePopupOpener->OpenAsync(_buyer.User.Mid(), false, true, UserProfileTabType::Profile);
}

void UIBlueprintInteractionUserListCellPresenter::HandleOnClickFollow() {
    _flow.Run([this] { return FollowOrUnfollowAsync(); });
}

Task<> UIBlueprintInteractionUserListCellPresenter::FollowOrUnfollowAsync() {
    // Copied before the wait, because LoadContents may put another buyer into _buyer meanwhile.
    const SimpleUserRecord user = _buyer.User.User;
    // The state aimed at, not the present one: for a buyer not yet followed it is true, and
    // FollowAsync is called.
    const bool follows = !_buyer.IsFollowed;
    if (!follows) {
        co_await IfAlive(*this, _followService->UnfollowAsync(user.Mid, user.Name));
    } else if ((co_await IfAlive(*this, _followService->FollowAsync(user.Mid, user.Name))).Failed()) {
        // After a failed follow neither the list nor the cell changes, so the button still offers
        // the same action.
        co_return;
    }
    // Comes before the check below, so that the list learns of the change even when this cell has
    // moved on to another buyer.
    OnChangedFollowing(user.Mid, follows);
    // The cell may show another player by now.
    if (_buyer.User.Mid() != user.Mid) co_return;
    _buyer.IsFollowed = follows;
    ShowFollowing();
}

void UIBlueprintInteractionUserListCellPresenter::Describe(
    ComponentRecord<UIBlueprintInteractionUserListCellPresenter>& record) {
    using Self = UIBlueprintInteractionUserListCellPresenter;
    record.Fields<&Self::_userProfile, &Self::_followingFSMController>();
    record.Operations<&Self::HandleOnClickProfile, &Self::HandleOnClickFollow>();
    record.Injects<&Self::_userProfilePopupOpener, &Self::_followService, &Self::_player>();
}

}
