/*
 * Fills the detail view for one catalog entry, be it a blueprint or a plain building. LoadContent
 * drops what belonged to the last entry, then lets ShowBlueprint or ShowBuilding set the title,
 * picture and sign. ShowBlueprint also leaves behind the structure and the missing special blocks,
 * which the later steps and the click handlers read. Gains, build cost, pipos and the pipeline of
 * possible actions follow from there. RefreshBuildButton can also be called alone when just the
 * cost has to be worked out again.
 */
#include "Features/BuildingCatalog/Detail/UIBuildingCatalogDetailPresenter.h"

#include "Base/Interface/Texts.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BuildingCatalog/Detail/BuildingGains.h"
#include "Features/BuildingCatalog/Detail/UIBuildingUnlockConditionsPresenter.h"
#include "Features/BuildingCatalog/List/BuildingCatalogEntries.h"
#include "Framework/Assets/BuildingLevelKeySource.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"
#include "Framework/Widgets/Elements/Badges.h"
#include "Game/Flows/Pipos/PipoFullImageInfoPopupOpeners.h"
#include "Game/Flows/Pipos/UIPipoCellPresenter.h"
#include "Game/Hud/Widgets/UIBuildingBuildCostPresenter.h"
#include "Game/Hud/Widgets/ValueViews.h"
#include "Game/Previews/Blueprints/UIBlockAmountContainPresenter.h"
#include "Game/Previews/Blueprints/UIBlueprintGrade.h"
#include "Game/Previews/Blueprints/UIBuildingSizePresenter.h"
#include "Game/Previews/Buildings/BuildingPreviewImage.h"
#include "Game/Rules/Construction/BuildingUnlockSource.h"
#include "Model/Records/Blueprints/BlueprintItemRecordSet.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIElementBuildAcquirementPresenter> registeredUIElementBuildAcquirementPresenter;
const RegisterComponent<UIBuildingCatalogDetailPresenter> registeredUIBuildingCatalogDetailPresenter;
}

// The row is hidden for a building without happiness points; its text is set either way.
void UIElementBuildAcquirementPresenter::LoadContents(const BuildingInfo& building) {
    Owner().SetActive(building.HasHappinessPoint());
    SetText(_happinessPointAmountText, building.HappinessPointSupply.GetValue());
}

void UIElementBuildAcquirementPresenter::Describe(ComponentRecord<UIElementBuildAcquirementPresenter>& record) {
    record.Fields<&UIElementBuildAcquirementPresenter::_happinessPointAmountText>();
}

// With IfOther the same building and blueprint are not loaded twice. Always reloads them, for when
// the data behind the entry has changed.
void UIBuildingCatalogDetailPresenter::LoadContent(const Game::BuildingItem& buildingItem, Update update) {
    if (update == Update::IfOther && buildingItem == _item) return;
    _item = buildingItem;
    // ShowBuilding sets neither this nor the list below. Without the reset, a building chosen
    // after a blueprint would show the gains and the warning of that blueprint.
    _structureModel = nullptr;
    _notEnoughSpecialBlockKeyAndAmounts.clear();
    const BuildingUnlockConditionSummary& summary = _player->Summaries[_item.BuildingKey];
    const BuildingInfo& building = _tables->Buildings[_item.BuildingKey];
    const auto blueprint = Blueprint();
    _deleteSceneObject->SetActive(blueprint != nullptr);
    _blockAmountContainPresenter->Owner().SetActive(blueprint != nullptr);
    // Must come before the warning and ShowGains, which read what ShowBlueprint stores.
    blueprint ? ShowBlueprint(*blueprint) : ShowBuilding(building);
    _notEnoughSpecialBlockWarningGo->SetActive(!_notEnoughSpecialBlockKeyAndAmounts.empty());
    _buildingSizePresenter->LoadContents(_item.BuildingKey, UIBuildingSizePresenter::Tooltip::Hidden);
    _buildAcquirementPresenter->LoadContents(building);
    // OnRequireHappiness is handed on as it is now, so it has to be set before an entry is loaded.
    _unlockConditions->LoadContents(summary, OnRequireHappiness);
    // The gradient is optional and may be missing from the view.
    if (_lockedGradientGo) _lockedGradientGo->SetActive(summary.IsLockedByLevel());
    ShowGains(building);
    RefreshBuildButton();
    // The special building is looked up just when a pipo is what locks it. Otherwise the empty
    // list makes ShowPipos hide all cells.
    ShowPipos(summary.IsLockedByPerkPipo() ? _tables->SpecialBuildings[_item.BuildingKey].PerkEntries()
                                           : std::vector<PerkKey>());
    RefreshPipeline(summary);
}

std::shared_ptr<BlueprintItemRecord> UIBuildingCatalogDetailPresenter::Blueprint() const {
    return _item.BlueprintItemGuid ? _player->Blueprints[*_item.BlueprintItemGuid] : nullptr;
}

// Built anew for each loaded entry, because key and summary are fixed when they are added.
// _connection is kept between loads for Reconnect to work on.
void UIBuildingCatalogDetailPresenter::RefreshPipeline(const BuildingUnlockConditionSummary& summary) {
    _pipelineSystemFactory->Build(*_buildingPipelineDef)
        .Add(Framework::SourceOption_BuildingKey{_item.BuildingKey})
        .Add(SourceOption_BuildingUnlockSummary{summary})
        .Reconnect(_connection);
}

void UIBuildingCatalogDetailPresenter::ShowBlueprint(const BlueprintItemRecord& blueprint) {
    // Found by Guid, not by the item guid with which Blueprint() finds the record.
    _structureModel = _player->Structures.TryGetStructure(blueprint.Guid);
    const StructureModel& structure = _structureModel->StructureModel;
    SetText(_titleText, blueprint.Name);
    SetText(_descriptionText, "");
    _buildingPreviewImage->LoadBlueprint(structure, blueprint.BuildingKey);
    _blockAmountContainPresenter->LoadContents(structure);
    _notEnoughSpecialBlockKeyAndAmounts = FindMissingSpecialBlocks(structure, _tables->Blocks, _player->SpecialBlocks);
    if (blueprint.IsOriginMakerHjwAndNotChaos()) {
        // MakerSign is cast to the state number: None is 0, Stars 1, Game 2. The states of the
        // controller must keep that order.
        _useGradeFSMController->TransitionToState(static_cast<int>(MakerSign::Game));
        _hjwIcon->LoadContents(blueprint.BlueprintSource);
    } else {
        // A grade of 0 shows no sign at all, a grade of 3 shows the stars.
        const MakerSign sign = blueprint.Grade > 0 ? MakerSign::Stars : MakerSign::None;
        _useGradeFSMController->TransitionToState(static_cast<int>(sign));
        _blueprintGrade->SetGrade(blueprint.Grade);
    }
}

void UIBuildingCatalogDetailPresenter::ShowBuilding(const BuildingInfo& building) {
    SetText(_titleText, _tables->Texts[building.Name]);
    // Plots for attractions have nothing to tell.
    const bool isDescribed = !BuildingKeyUtils::IsAttraction(building.BuildingKey) && IsValid(building.Desc);
    // The empty text also clears the description of the entry shown before.
    SetText(_descriptionText, isDescribed ? _tables->Texts[building.Desc] : "");
    if (_buildingPreviewImage) _buildingPreviewImage->LoadBuilding(building.BuildingKey);
    // Takes away the sign that a blueprint may have left.
    _useGradeFSMController->TransitionToState(static_cast<int>(MakerSign::None));
}

// With a structure, the price of its blocks adds to the gains; without one, the rewards of the
// building count alone. Say the essence is 0 and the experience 20: the essence group is hidden,
// while the experience group and the title show.
void UIBuildingCatalogDetailPresenter::ShowGains(const BuildingInfo& building) const {
    const BuildingGains gains =
        _structureModel
            ? BuildingGains(building,
                            _player->Prices.CalculateBlockNodeTotalPrice(_structureModel->StructureModel.Blocks()),
                            _tables->BlockPiece)
            : BuildingGains(building);
    SetText(_greenEssenceReward, gains.GreenEssence);
    SetText(_veskMasterExpReward, gains.VeskMasterExp);
    // What one does not get is not mentioned.
    const bool hasEssence = gains.GreenEssence.GetValue() > 0, hasExp = gains.VeskMasterExp.GetValue() > 0;
    _greenEssenceGroup->SetActive(hasEssence);
    _veskMasterExpGroup->SetActive(hasExp);
    // Happiness has its own row, yet it keeps the title visible even if both groups are hidden.
    _gainsTitle->SetActive(hasEssence || hasExp || building.HasHappinessPoint());
}

// Fills the fixed set of cells from the front and hides the rest. With two perks and four cells,
// cells 0 and 1 are shown, 2 and 3 hidden. Perks beyond the last cell get none, but are still in
// the list for the popup.
void UIBuildingCatalogDetailPresenter::ShowPipos(const std::vector<PerkKey>& perks) {
    std::vector<PipoInfo> infos;
    for (const PerkKey perk : perks) {
        const auto pipo = _player->Pipos.TryGet(perk);
        // A pipo that the player does not have counts as Level::Zero, and its cell is then loaded
        // with false.
        infos.emplace_back(perk, pipo ? pipo->Level : Level::Zero);
    }
    for (std::size_t i = 0; i < _pipoCellPresenters.size(); ++i) {
        UIPipoCellPresenter& cell = *_pipoCellPresenters[i];
        cell.Owner().SetActive(i < infos.size());
        if (i >= infos.size()) continue;
        // The list is captured by value, since the click comes after this method has ended.
        cell.Init([this, infos](PerkKey perk) { _ways->PipoFullImageStoryInfoPopupOpener.OpenAsync(infos, perk); });
        cell.LoadContents(infos[i].first, infos[i].second > Level::Zero);
    }
}

// Blueprints of one building can differ in cost, so the item guid goes along where there is one.
BuildingConstructionSummary UIBuildingCatalogDetailPresenter::GetBuildingConstructionSummary() const {
    return _item.BlueprintItemGuid ? _player->Constructions.Summarize(_item.BuildingKey, *_item.BlueprintItemGuid)
                                   : _player->Constructions.Summarize(_item.BuildingKey);
}

void UIBuildingCatalogDetailPresenter::RefreshBuildButton() {
    const BuildingConstructionSummary summary = GetBuildingConstructionSummary();
    _buildCost->LoadContents(summary);
    // Two separate matters: the button disappears when no more can be built, and stays visible but
    // disabled when more are allowed but building is not possible now.
    _buildButton->Owner().SetActive(summary.CanBuildMore());
    _buildButton->ChangeEnable(summary.IsBuildable());
}

void UIBuildingCatalogDetailPresenter::Describe(ComponentRecord<UIBuildingCatalogDetailPresenter>& record) {
    using Self = UIBuildingCatalogDetailPresenter;
    record
        .Fields<&Self::_buildingPipelineDef, &Self::_deleteSceneObject, &Self::_titleText, &Self::_descriptionText,
                &Self::_useGradeFSMController, &Self::_blueprintGrade, &Self::_hjwIcon, &Self::_buildingPreviewImage,
                &Self::_buildButton, &Self::_buildCost, &Self::_buildAcquirementPresenter, &Self::_unlockConditions,
                &Self::_greenEssenceReward, &Self::_veskMasterExpReward, &Self::_gainsTitle, &Self::_greenEssenceGroup,
                &Self::_veskMasterExpGroup, &Self::_notEnoughSpecialBlockWarningGo, &Self::_blockAmountContainPresenter,
                &Self::_lockedGradientGo, &Self::_buildingSizePresenter, &Self::_pipoCellPresenters>();
    // The click handlers named here are defined apart from the code that fills the view.
    record.Operations<&Self::OnClickBuildButton, &Self::OnClickDeleteButton, &Self::OnClickUnlockButton,
                      &Self::OnClickGoToBuilding, &Self::OnClickBlockInfo, &Self::HandleOnClickHjw>();
    // These pointers start as null and are used unchecked, so injection has to come before the
    // first LoadContent.
    record.Injects<&Self::_tables, &Self::_player, &Self::_ways, &Self::_pipelineSystemFactory>();
}

}
