#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Interface/UIText.h"
#include "Features/CreatorStudio/Market/UIBlueprintMarketListPresenter.h"

namespace Nimb::Framework {
class UIDropdown;
}

namespace Nimb::Game {

// All that one creator sells.
class UIBlueprintMarketPanelPresenter : public Component {
public:
    // Opens the popup of the blueprint in focus.
    void LoadContents(const UserInfoRecord& owner, std::optional<BlueprintGuid> focus);
    // Somebody may have been led to one that is not for sale any more.
    static int CountOnSale(const PublishedBlueprintRecordSet& blueprints);
    void OnAwake() override;
    static void Describe(ComponentRecord<UIBlueprintMarketPanelPresenter>& record);

private:
    // A vote must not depend on the order.
    bool IsVote(const UserInfoRecord& owner) const;

    Handle<UIBlueprintMarketListPresenter> _listPresenter;
    Handle<Framework::UIDropdown> _sortDropDown;
    Handle<UIText> _blueprintAmountText, _marketOwnerText;
    Handle<UIUserProfilePresenter> _userProfilePresenter;
    const TextRepo* _textRepo = nullptr;
    const PublishedBlueprintRecordSet* _blueprints = nullptr;
    const Data::BlueprintVoteGroupTable* _voteGroups = nullptr;
    BlueprintListSortType _currentSortType = BlueprintListSortType::Newest;
};

}
