/*
 * Fills one cell of the level-up popup from a variant that holds one kind of unlock. LoadContents
 * picks the Show overload for the held type, and these overloads pass through a shared Show that
 * sets the cell's state, its name and the two tooltip keys. Contents and new buildings then load
 * an icon, an extended home loads a blueprint, and a site group needs no picture. The tooltip keys
 * stay in the cell until HandleOnClickCell opens the tooltip, so LoadContents has to come before a
 * tap.
 */
#include "Game/Flows/LevelUps/UIEarthRestoreCenterLevelUpUnlockCellPresenter.h"

#include "Data/Tables/Buildings/BuildingTable.h"
#include "Data/Tables/Guides/ContentsUnlockFlagTable.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Assets/ItemIcons.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Tooltips/UICommonTooltipOpener.h"
#include "Game/Previews/Buildings/BuildingPreviewImage.h"

namespace Nimb::Game {

using Framework::Placeholder;
using Texts = EarthRestoreCenterTextKeys;

namespace {

// Attractions have names of their own. Of the others it is the kind that counts.
TextKey TitleOf(const BuildingInfo& building, BuildingType type) {
    // A shop is thus headed by the word for shops, while an attraction is headed by its own name.
    switch (type) {
        case BuildingType::Attraction: return building.Name;
        case BuildingType::Special: return TermTextKeys::Special;
        case BuildingType::Residence: return TermTextKeys::Residence;
        case BuildingType::Shop: return TermTextKeys::Shop;
    }
    // Reached by a type without a case above, so a new building type needs its own title here.
    throw ArgumentOutOfRangeException("type");
}

}

void UIEarthRestoreCenterLevelUpUnlockCellPresenter::LoadContents(const UnlockInfoHolder& info) {
    // The lambda is compiled for each alternative of the variant, so a new kind of unlock needs a
    // Show overload before this builds.
    std::visit([this](const auto& unlocked) { Show(unlocked); }, info);
}

void UIEarthRestoreCenterLevelUpUnlockCellPresenter::Show(const ContentsUnlockInfoHolder& contents) {
    // The same key serves as the cell's name and as the tooltip's title.
    Show(CellState::Contents, contents.Value.Name, contents.Value.Name, contents.Value.Desc);
    _itemIconImage->SetSpriteAsync(_itemIcons->LoadAsync(contents.Value.Icon), Placeholder::Shown);
}

void UIEarthRestoreCenterLevelUpUnlockCellPresenter::Show(const SiteUnlockInfoHolder&) {
    Show(CellState::SiteGroup, Texts::UnlockNewSiteGroup, Texts::UnlockNewSiteGroupTooltipTitle,
         Texts::UnlockNewSiteGroupTooltipMessage);
}

void UIEarthRestoreCenterLevelUpUnlockCellPresenter::Show(const NewBuildingUnlockInfoHolder& building) {
    const BuildingInfo& info = (*_buildingTable)[building.Value];
    // The cell may name just the kind, but the tooltip's title is the building's own name in each
    // case.
    Show(CellState::NewBuilding, TitleOf(info, BuildingKeyUtils::GetBuildingType(building.Value)), info.Name,
         info.Desc);
    // This goes to the building image, not to the item image that contents use.
    _buildingIconImage->SetSpriteAsync(_buildingThumbnails->LoadAsync(info.Icon), Placeholder::Shown);
}

void UIEarthRestoreCenterLevelUpUnlockCellPresenter::Show(const ExtendBuildingUnlockInfoHolder& home) {
    Show(CellState::ExtendedHome, Texts::UnlockExtendBuilding, Texts::UnlockExtendBuildingTooltipTitle,
         Texts::UnlockExtendBuildingTooltipMessage);
    // The holder's value chooses the blueprint, and the building is always the home.
    _buildingPreview->LoadBlueprint(home.Value, BuildingKeys::Home);
}

void UIEarthRestoreCenterLevelUpUnlockCellPresenter::Show(CellState state, const TextKey& name,
                                                          const TextKey& tooltipTitle, const TextKey& tooltipMessage) {
    // The enumerator's number is the state's index, and the change is made without a transition.
    _simpleFSMController->SetStateWithoutTransition(static_cast<int>(state));
    _nameText->Text = (*_textRepo)[name];
    // Keys are kept here rather than texts, and the tooltip opener receives them as keys on a tap.
    _tooltipTitleTextKey = tooltipTitle;
    _tooltipMessageTextKey = tooltipMessage;
}

void UIEarthRestoreCenterLevelUpUnlockCellPresenter::HandleOnClickCell() {
    _uiCommonTooltipOpener->Open(*_tooltipTarget, _tooltipTitleTextKey, _tooltipMessageTextKey);
}

void UIEarthRestoreCenterLevelUpUnlockCellPresenter::Describe(
    ComponentRecord<UIEarthRestoreCenterLevelUpUnlockCellPresenter>& record) {
    using Self = UIEarthRestoreCenterLevelUpUnlockCellPresenter;
    record.Fields<&Self::_simpleFSMController, &Self::_nameText, &Self::_buildingPreview, &Self::_buildingIconImage,
                  &Self::_itemIconImage, &Self::_tooltipTarget>();
    record.Operations<&Self::HandleOnClickCell>();
    record.Injects<&Self::_textRepo, &Self::_buildingTable, &Self::_uiCommonTooltipOpener, &Self::_buildingThumbnails,
                   &Self::_itemIcons>();
}

namespace {
const RegisterComponent<UIEarthRestoreCenterLevelUpUnlockCellPresenter>
    registeredUIEarthRestoreCenterLevelUpUnlockCellPresenter;
}

}
