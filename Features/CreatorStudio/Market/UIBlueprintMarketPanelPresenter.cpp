/*
 * Fills the market panel of one creator: the count of blueprints on sale, the owner's name and
 * profile, and the list. Whether the owner belongs to a vote group decides both the order of the
 * list and whether the sort dropdown is shown. Later choices in the dropdown reload the list
 * alone.
 */
#include "Features/CreatorStudio/Market/UIBlueprintMarketPanelPresenter.h"

#include <algorithm>

#include "Base/Interface/Texts.h"
#include "Base/Scenes/SceneObjects.h"
#include "Data/Tables/Blueprints/BlueprintVoteGroupTable.h"
#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/Selection/UIDropdown.h"
#include "Game/Hud/Profiles/ProfileWidgets.h"
#include "Model/Records/Blueprints/PublishedBlueprintRecords.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIBlueprintMarketPanelPresenter> registeredUIBlueprintMarketPanelPresenter;
}

void UIBlueprintMarketPanelPresenter::OnAwake() {
    _sortDropDown->OnValueChanged.AddListener([this](int value) {
        // The value is cast as it is, so the options of the dropdown have to stand in the order of
        // the enum.
        const auto sortType = static_cast<BlueprintListSortType>(value);
        // The exchange stores the new type and gives back the old one. Choosing the type already
        // in use therefore loads nothing.
        if (std::exchange(_currentSortType, sortType) != sortType)
            _listPresenter->LoadContents(sortType, RewardsFirst::No);
    });
}

bool UIBlueprintMarketPanelPresenter::IsVote(const UserInfoRecord& owner) const {
    // An owner counts as a vote when at least one group has his Mid as its ShortCutMid. An empty
    // table gives false.
    return std::ranges::any_of(*_voteGroups, [&](const auto& group) { return group.ShortCutMid == owner.Mid(); });
}

int UIBlueprintMarketPanelPresenter::CountOnSale(const PublishedBlueprintRecordSet& blueprints) {
    // The set may hold records in other states. Three on sale and one in another state give 3.
    return static_cast<int>(std::ranges::count_if(
        blueprints, [](const auto& blueprint) { return blueprint->State == BlueprintState::OnSale; }));
}

void UIBlueprintMarketPanelPresenter::LoadContents(const UserInfoRecord& owner, std::optional<BlueprintGuid> focus) {
    using Keys = BlueprintMarketTextKeys;
    SetText(_blueprintAmountText, TextRepoUtils::Format(*_textRepo, Keys::SellingBlueprintCountFormat,
                                                        ToStringInCommaStyle(CountOnSale(*_blueprints))));
    SetText(_marketOwnerText, TextRepoUtils::Format(*_textRepo, Keys::MarketOwnerFormat, owner.User.Name));
    _userProfilePresenter->LoadContents(owner);
    // A shuffled list has no use for a sort type, so a vote hides the dropdown.
    SetGOActive(*_sortDropDown, !IsVote(owner));
    // Has to come before the list loads, since its rows depend on the order and its cells on the
    // owner.
    _listPresenter->SetOwner(owner, IsVote(owner) ? UIBlueprintMarketListPresenter::Order::Random
                                                  : UIBlueprintMarketListPresenter::Order::Chosen);
    // Uses the type chosen last in this panel, or Newest if none was chosen.
    _listPresenter->LoadContents(_currentSortType, RewardsFirst::No);
    // Comes last, as the row to bring into view exists only after the list has loaded.
    if (focus) _listPresenter->ShowBlueprint(*focus);
}

void UIBlueprintMarketPanelPresenter::Describe(ComponentRecord<UIBlueprintMarketPanelPresenter>& record) {
    using Self = UIBlueprintMarketPanelPresenter;
    record.Fields<&Self::_listPresenter, &Self::_sortDropDown, &Self::_blueprintAmountText, &Self::_marketOwnerText,
                  &Self::_userProfilePresenter>();
    record.Injects<&Self::_textRepo, &Self::_blueprints, &Self::_voteGroups>();
}

}
