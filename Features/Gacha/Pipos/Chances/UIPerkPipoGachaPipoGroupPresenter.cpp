/*
 * Lists the Pipos that a gate offers, grouped by collection. For each group of the gate a category
 * is cloned from a template, given its click handler and loaded, and then all categories go to the
 * list, which asks them for cells by index. Along the way the keys of all groups are gathered into
 * one list, which a tap passes to the info popup together with the tapped Pipo.
 */
#include "Features/Gacha/Pipos/Chances/UIPerkPipoGachaPipoGroupPresenter.h"

#include "Base/Types/Constants.h"
#include "Data/Tables/Collections/PipoCollectionTable.h"
#include "Data/Tables/Gacha/PipoGachaGateTable.h"
#include "Data/Tables/Gacha/PipoGachaTables.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Flows/Pipos/PipoFullImageInfoPopupOpeners.h"
#include "Game/Flows/Pipos/UIPipoCellPresenter.h"
#include "Game/Previews/Lists/UICategoryListPresenter.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<PerkPipoGachaCategoryPresenter> registeredPerkPipoGachaCategoryPresenter;
const RegisterComponent<UIPerkPipoGachaPipoGroupPresenter> registeredUIPerkPipoGachaPipoGroupPresenter;
}

void PerkPipoGachaCategoryPresenter::LoadContents(const PipoGachaPipoGroupInfo& group,
                                                  const PipoCollectionInfo& collection, const SeasonInfo* season) {
    // A copy of the keys, from which ItemCount and GetCell answer later on.
    _perkKeys = collection.PerkEntry;
    _backgroundImage->SetCataloguedSpriteAsync(group.BackgroundAsset, Framework::Placeholder::Shown);
    // The bool becomes the state number: 0 for everyday Pipos, 1 for a season.
    _fsmController->SetStateWithoutTransition(season != nullptr);
    // Fills just the widgets of the chosen kind: badge and title images for a season, a text for
    // the others.
    if (season) {
        _seasonBadge->SetCataloguedSpriteAsync(season->BadgeIcon, Framework::Placeholder::Shown);
        _seasonTitle->SetCataloguedSpriteAsync(season->TitleImageAssetInfo.Get(), Framework::Placeholder::Shown);
    } else {
        _regularTitle->Text = (*_textRepo)[collection.Name];
    }
}

SceneObject& PerkPipoGachaCategoryPresenter::GetCell(RowCellProvider& rowCellProvider, int index) {
    // The cell is borrowed from the provider, so handler and contents are set on each call and
    // nothing is assumed about what it showed before.
    SceneObject& object = rowCellProvider.Borrow(*_cellTemplate);
    auto& cell = *object.GetComponent<UIPipoCellPresenter>();
    cell.Init(_onClickCellHandler);
    // Bounds are checked: an index outside the keys, a negative one included, throws
    // std::out_of_range.
    const PerkKey pipo = _perkKeys.at(static_cast<std::size_t>(index));
    // Tells the cell whether the player's records have this Pipo.
    cell.LoadContents(pipo, _pipoRecordSet->Has(pipo));
    return object;
}

void PerkPipoGachaCategoryPresenter::Describe(ComponentRecord<PerkPipoGachaCategoryPresenter>& record) {
    using Self = PerkPipoGachaCategoryPresenter;
    // Brings in what the base class describes, besides the fields below.
    record.Extends<CategoryPresenter>();
    record.Fields<&Self::_backgroundImage, &Self::_seasonTitle, &Self::_seasonBadge, &Self::_fsmController,
                  &Self::_regularTitle, &Self::_cellTemplate>();
    record.Injects<&Self::_textRepo, &Self::_pipoRecordSet>();
}

void UIPerkPipoGachaPipoGroupPresenter::LoadContents(PipoGachaGateKey gateKey) {
    // The template sits among its future copies, so it is hidden before they are added.
    _categoryPresenter->Owner().SetActive(false);
    std::vector<CategoryPresenter*> categories;
    for (const PipoGachaGroupKey& group : (*_pipoGachaGateTable)[gateKey].PipoGroups) {
        categories.push_back(&AddCategory(group));
    }
    // Comes last, when each category has its keys and can answer ItemCount.
    _categoryListPresenter->LoadContents(categories, *_diContainer);
}

PerkPipoGachaCategoryPresenter& UIPerkPipoGachaPipoGroupPresenter::AddCategory(PipoGachaGroupKey key) {
    const PipoGachaPipoGroupInfo& group = (*_pipoGachaPipoGroupTable)[key];
    const PipoCollectionInfo& collection = (*_pipoCollectionTable)[group.CollectionKey];
    // Placed under the parent of the template, so the copies become its siblings.
    auto& category =
        Templates::Instantiate(*_categoryPresenter, _categoryPresenter->GetTransform().Parent(), *_diContainer);
    category.Owner().SetActive(true);
    // Set before the category reaches the list, because GetCell passes the handler on to the
    // cells. It captures this, so the presenter has to live as long as the cells can be tapped.
    category.Init([this](PerkKey pipo) { HandleOnPipoClick(pipo); });
    category.LoadContents(group, collection, collection.TryGetSeasonInfo(*_seasonTable));
    // Gathered across groups, each Pipo at the maximum level, not at the player's own. One that
    // belongs to two collections is entered twice.
    for (const PerkKey pipo : collection.PerkEntry) _totalPerkKey.emplace_back(pipo, Const::PerkPipoMaxLevel);
    return category;
}

void UIPerkPipoGachaPipoGroupPresenter::HandleOnPipoClick(PerkKey perkKey) {
    // Hands over all groups, not just the one tapped, with perkKey to mark where to open.
    _pipoFullImageTalentInfoPopupOpener->OpenAsync(_totalPerkKey, perkKey);
}

void UIPerkPipoGachaPipoGroupPresenter::Describe(ComponentRecord<UIPerkPipoGachaPipoGroupPresenter>& record) {
    using Self = UIPerkPipoGachaPipoGroupPresenter;
    record.Fields<&Self::_categoryListPresenter, &Self::_categoryPresenter>();
    // The container is needed for the clones as well as for the list.
    record.Injects<&Self::_pipoGachaGateTable, &Self::_pipoGachaPipoGroupTable, &Self::_pipoCollectionTable,
                   &Self::_seasonTable, &Self::_pipoFullImageTalentInfoPopupOpener, &Self::_diContainer>();
}

}
