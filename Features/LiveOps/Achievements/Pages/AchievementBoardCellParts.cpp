/*
 * Fills three kinds of cell, for an achievement about a block, a costume or a perk. They work
 * alike: LoadContents takes the key out of the first value of the achievement's play condition,
 * keeps it together with the callback, and shows what the key stands for. A click then hands the
 * kept key to the callback. What differs is the type of the key and the way it is drawn.
 */
#include "Features/LiveOps/Achievements/Pages/AchievementBoardCellParts.h"

#include "Data/Tables/Achievements/AchievementTables.h"
#include "Data/Tables/Items/CollectibleTables.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"
#include "Framework/Pipeline/Defs/PipelineDefComponent.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Framework/Widgets/Previews/UIContentsLoaderCostume.h"
#include "Model/Records/Blocks/BlockUnlockInfoRecord.h"
#include "World/StreetLife/Portraits/PipoSources.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIAchievementBoardMemberBlockCellPresenter>
    registeredUIAchievementBoardMemberBlockCellPresenter;
const RegisterComponent<UIAchievementBoardMemberCostumeCellPresenter>
    registeredUIAchievementBoardMemberCostumeCellPresenter;
const RegisterComponent<UIAchievementBoardMemberPipoCellPresenter> registeredUIAchievementBoardMemberPipoCellPresenter;

}

void UIAchievementBoardMemberBlockCellPresenter::LoadContents(const AchievementMemberInfo& info,
                                                              std::function<void(BlockKey)> onClick) {
    _onClick = std::move(onClick);
    // The condition is dereferenced unchecked, so the achievement must have one, and its first
    // value must be meant as a block. Choosing the fitting cell is up to the caller.
    _blockKey = PlayConditionUtils::GetValue1AsBlockKey(*info.PlayCondition);
    _itemInfo->LoadContents(_blockKey);
    // Sets the state at once, with no transition from what the cell showed before. The record is
    // read here and not watched, so a block unlocked later shows as such after the next
    // LoadContents.
    _unlockedFSMController->SetStateWithoutTransition(_blockUnlockInfoRecord->IsUnlocked(_blockKey));
}

void UIAchievementBoardMemberBlockCellPresenter::Describe(
    ComponentRecord<UIAchievementBoardMemberBlockCellPresenter>& record) {
    using Self = UIAchievementBoardMemberBlockCellPresenter;
    record.Fields<&Self::_itemInfo, &Self::_unlockedFSMController>();
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_blockUnlockInfoRecord>();
}

void UIAchievementBoardMemberCostumeCellPresenter::LoadContents(const AchievementMemberInfo& info,
                                                                std::function<void(CostumeItemKey)> onClick) {
    _onClick = std::move(onClick);
    _costumeItemKey = PlayConditionUtils::GetValue1AsCostumeItemKey(*info.PlayCondition);
    _costume->LoadContents(_costumeItemKey);
    // Two lookups: the item table gives the key of the name, and the text repo turns that key into
    // the text to show.
    _nameText->Text = (*_textRepo)[(*_costumeItemTable)[_costumeItemKey].Name];
}

void UIAchievementBoardMemberCostumeCellPresenter::Describe(
    ComponentRecord<UIAchievementBoardMemberCostumeCellPresenter>& record) {
    using Self = UIAchievementBoardMemberCostumeCellPresenter;
    record.Fields<&Self::_costume, &Self::_nameText>();
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_costumeItemTable, &Self::_textRepo>();
}

void UIAchievementBoardMemberPipoCellPresenter::LoadContents(const AchievementMemberInfo& info,
                                                             std::function<void(PerkKey)> onClick) {
    _onClick = std::move(onClick);
    _perkKey = PlayConditionUtils::GetValue1AsPerkKey(*info.PlayCondition);
    // Comes before Build, so that a cell loaded again does not keep the portrait of its former
    // perk. It also runs on the first load, when this cell has built nothing yet.
    _pipelineSystemFactory->Destroy(_portrait->Owner());
    // The perk key is added as the source before Connect, which finishes the chain.
    _pipelineSystemFactory->Build(*_portrait).Add(SourceOption_PerkKey{_perkKey}).Connect();
}

void UIAchievementBoardMemberPipoCellPresenter::Describe(
    ComponentRecord<UIAchievementBoardMemberPipoCellPresenter>& record) {
    using Self = UIAchievementBoardMemberPipoCellPresenter;
    record.Fields<&Self::_portrait>();
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_pipelineSystemFactory>();
}

}
