/*
 * Fills the cells of the catalog row, those that show a building or a blueprint and the one that
 * leads to suggestions. LoadContents keeps the item and the callback first, then derives title,
 * picture, requirement, count state, dot and catalog kind from the summaries it is given. What a
 * cell shows is a snapshot: later changes to records or marks appear when LoadContents runs again.
 * A click hides the dot of this cell and hands the item to the callback.
 */
#include "Features/BuildingCatalog/List/UIBuildingCatalogThumbnailPresenter.h"

#include "Base/Interface/Texts.h"
#include "Data/Preferences/NewMarks.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Data/Tables/Creators/CreatorGradeTable.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BuildingCatalog/List/UIElementBuildRequirementPresenter.h"
#include "Framework/Widgets/Elements/Badges.h"
#include "Game/Previews/Blueprints/UIBlueprintGrade.h"
#include "Game/Previews/Buildings/BuildingPreviewImage.h"
#include "Game/Rules/Construction/BuildingConstructionChecker.h"
#include "Model/Records/Blueprints/BlueprintItemRecordSet.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIBuildingCatalogThumbnailPresenter> registeredUIBuildingCatalogThumbnailPresenter;
const RegisterComponent<UIBuildingCatalogSuggestionThumbnailPresenter>
    registeredUIBuildingCatalogSuggestionThumbnailPresenter;

// The values go to _countFSMController as plain integers, so their order must stay that of the
// states set up there.
enum class CountState { None, Some, Limit, SomeWithoutLimit };

// The tests run in order and the first match wins. A count of 0 gives None, even for a blueprint.
// A blueprint built twice gives SomeWithoutLimit whatever Max says, and so does a building that
// has no Max.
CountState CountStateOf(const BuildingItem& item, const BuildingConstructionSummary& construction) {
    if (construction.Count.Current == 0) return CountState::None;
    if (item.BlueprintItemGuid || !construction.Count.Max) return CountState::SomeWithoutLimit;
    // A residence stays at Some even when no more can be built. Other buildings change to Limit
    // then.
    const bool endsAtLimit = !BuildingKeyUtils::IsResidence(item.BuildingKey);
    return endsAtLimit && !construction.CanBuildMore() ? CountState::Limit : CountState::Some;
}

enum class CatalogKind { Attraction, Residence, Shop, Special };

// The type without a case of its own here, Attraction, falls to the default, and so would a type
// added later. The result is cast to a state number, so the order of CatalogKind matters as well.
CatalogKind CatalogKindOf(BuildingType type) {
    switch (type) {
        case BuildingType::Residence: return CatalogKind::Residence;
        case BuildingType::Shop: return CatalogKind::Shop;
        case BuildingType::Special: return CatalogKind::Special;
        default: return CatalogKind::Attraction;
    }
}

}

void UIBuildingCatalogThumbnailPresenter::LoadContents(const BuildingItem& item,
                                                       const BuildingConstructionSummary& construction,
                                                       const BuildingUnlockConditionSummary& unlock,
                                                       OnClickItem onClick, BuildingType catalogType) {
    // Kept before anything is shown, because ShowBuilding and IsNew read the member and not the
    // parameter.
    _buildingItem = item;
    _onClick = std::move(onClick);
    // The guid decides between the two ways of showing an item. The record is dereferenced at
    // once, so the guid must be found in the record set.
    item.BlueprintItemGuid ? ShowBlueprint(*(*_blueprintItemRecordSet)[*item.BlueprintItemGuid]) : ShowBuilding();
    const bool isComplete = unlock.IsLockedByPerkPipoCompleted();
    _requirementPresenterLockComplete->Owner().SetActive(isComplete);
    if (isComplete) {
        // Both the condition and its progress are dereferenced here, so they must be set whenever
        // IsLockedByPerkPipoCompleted is true.
        _requirementPresenterLockComplete->LoadContents(unlock.UnlockCondition->Key, *unlock.UnlockConditionProgress);
    }
    // At most one of the two requirement presenters is in sight. ShowRequirement does not run when
    // the condition is complete. Otherwise it fills the presenter, and its result decides whether
    // that is shown, so old contents stay hidden when there is nothing to say.
    _requirementPresenter->Owner().SetActive(!isComplete && ShowRequirement(unlock));
    _countFSMController->TransitionToState(static_cast<int>(CountStateOf(item, construction)));
    _newDot->SetActive(IsNew(unlock));
    // The kind follows the catalog type passed in, not the key of the item.
    _catalogTypeFSMController->SetStateWithoutTransition(static_cast<int>(CatalogKindOf(catalogType)));
}

// Shows either the sign of the maker or the grade, never both. The state machine picks the part in
// sight, and only that part is loaded, so the other may still hold values from an earlier item.
void UIBuildingCatalogThumbnailPresenter::ShowBlueprint(const BlueprintItemRecord& blueprint) {
    SetText(_buildingTitle, blueprint.Name);
    _buildingPreviewImage->LoadBlueprint(_structureModelRecordRepo->TryGetStructure(blueprint.Guid)->StructureModel,
                                         blueprint.BuildingKey, _blueprintPreviewSettings.Get());
    if (blueprint.IsOriginMakerHjwAndNotChaos()) {
        _useGradeFSMController->TransitionToState(static_cast<int>(MakerSign::Game));
        _hjwIcon->LoadContents(blueprint.BlueprintSource);
    } else {
        _useGradeFSMController->TransitionToState(static_cast<int>(MakerSign::Stars));
        _blueprintGrade->SetGrade(blueprint.Grade);
    }
}

// The table holds a key for the name, which the text repo turns into words. The skin option is
// written for each building, true or false, so a cell that is used again does not keep the setting
// of the one before.
void UIBuildingCatalogThumbnailPresenter::ShowBuilding() {
    SetText(_buildingTitle, (*_textRepo)[(*_buildingTable)[_buildingItem.BuildingKey].Name]);
    // An empty plot is nothing but ground.
    _buildingPreviewImage->Option().ActiveSegmentSkin = BuildingKeyUtils::IsAttraction(_buildingItem.BuildingKey);
    _buildingPreviewImage->LoadBuilding(_buildingItem.BuildingKey, _buildingPreviewSettings.Get());
    _useGradeFSMController->TransitionToState(static_cast<int>(MakerSign::None));
}

// Fills _requirementPresenter and tells whether it has something to show. The caller switches the
// presenter on or off by the result, so each path that returns true must have loaded it.
bool UIBuildingCatalogThumbnailPresenter::ShowRequirement(const BuildingUnlockConditionSummary& unlock) {
    // Buildings of a feature that is locked itself have no reason.
    if (!unlock.LockReason) return false;
    switch (*unlock.LockReason) {
        case BuildingLockReason::HappinessPoint:
            // LoadContents returns nothing, so the comma runs it first and then gives true as the
            // result.
            return _requirementPresenter->LoadContents(_happinessPointRecord->Get(), *unlock.RequiredHappiness), true;
        case BuildingLockReason::HomeLevel: return _requirementPresenter->LoadContents(unlock.UnlockLevel), true;
        case BuildingLockReason::UnlockCondition: return ShowUnlockCondition(unlock);
    }
    return false;
}

// Only two kinds of condition can be shown, a number of special perks and a creator grade. With
// any other key the result is false and the requirement stays hidden, though the building is still
// locked.
bool UIBuildingCatalogThumbnailPresenter::ShowUnlockCondition(const BuildingUnlockConditionSummary& unlock) {
    const PlayCondition& condition = *unlock.UnlockCondition;
    if (condition.Key == PlayEventType::SpecialPerkCount) {
        _requirementPresenter->LoadContents(condition.Key, *unlock.UnlockConditionProgress);
        return true;
    }
    if (condition.Key != PlayEventType::OwnedCreatorGrade) return false;
    // The needed value serves as an index into the grade table. An index without an entry gives
    // null, which hides the requirement.
    const CreatorGradeInfo* grade = _creatorGradeTable->GetInfoByIndex(condition.NeedValueAsInt());
    if (grade) _requirementPresenter->LoadContents(*grade);
    return grade != nullptr;
}

// A building whose perk condition is complete has its own sign, so it gets no dot. Blueprints are
// looked up by guid and buildings by key. Only NewDot counts here, so a GreenDot alone does not
// light the cell.
bool UIBuildingCatalogThumbnailPresenter::IsNew(const BuildingUnlockConditionSummary& unlock) const {
    if (unlock.IsLockedByPerkPipoCompleted()) return false;
    return _buildingItem.BlueprintItemGuid
               ? _newBlueprintRegistry->Contains(*_buildingItem.BlueprintItemGuid)
               : _buildingRedDotStateRegistry->Contains(_buildingItem.BuildingKey, DotFlagType::NewDot);
}

void UIBuildingCatalogThumbnailPresenter::OnClick() {
    // This changes the cell only. The registries are const here, so the mark itself has to be
    // removed elsewhere, or the dot returns with the next LoadContents.
    _newDot->SetActive(false);
    // A copy goes out because the callback gets a reference. If it loads this cell anew,
    // _buildingItem changes, but the item in the callback's hands does not.
    _onClick(BuildingItem(_buildingItem));
}

void UIBuildingCatalogThumbnailPresenter::Describe(ComponentRecord<UIBuildingCatalogThumbnailPresenter>& record) {
    using Self = UIBuildingCatalogThumbnailPresenter;
    record.Fields<&Self::_buildingTitle, &Self::_countFSMController, &Self::_buildingPreviewImage,
                  &Self::_blueprintPreviewSettings, &Self::_buildingPreviewSettings, &Self::_requirementPresenter,
                  &Self::_requirementPresenterLockComplete, &Self::_newDot, &Self::_selectedGo, &Self::_blueprintGrade,
                  &Self::_catalogTypeFSMController, &Self::_useGradeFSMController, &Self::_hjwIcon>();
    record.Operations<&Self::OnClick>();
    // These pointers start as nullptr and are not assigned anywhere else in the class. One that is
    // added to the class must be listed here too.
    record.Injects<&Self::_buildingTable, &Self::_blueprintItemRecordSet, &Self::_structureModelRecordRepo,
                   &Self::_happinessPointRecord, &Self::_textRepo, &Self::_buildingRedDotStateRegistry,
                   &Self::_newBlueprintRegistry, &Self::_creatorGradeTable>();
}

void UIBuildingCatalogSuggestionThumbnailPresenter::HandleOnClick() {
    // Calling an empty std::function throws, so a click before LoadContents does nothing.
    if (_onClick) _onClick();
}

void UIBuildingCatalogSuggestionThumbnailPresenter::Describe(
    ComponentRecord<UIBuildingCatalogSuggestionThumbnailPresenter>& record) {
    using Self = UIBuildingCatalogSuggestionThumbnailPresenter;
    record.Fields<&Self::_selectedGo>();
    record.Operations<&Self::HandleOnClick>();
}

}
