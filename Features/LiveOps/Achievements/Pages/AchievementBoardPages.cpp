/*
 * Gives each kind of board page its own cell part and the detail popup behind it. The base page
 * fills a cell and then calls LoadExtraPart, which hands the cell part a callback to OpenDetail.
 * That gathers the subjects of the whole page in cell order and passes them to the opener together
 * with the tapped one. The event page adds neither and differs only in its view.
 */
#include "Features/LiveOps/Achievements/Pages/AchievementBoardPages.h"

#include <algorithm>

#include "Data/Tables/Achievements/AchievementTables.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/LiveOps/Achievements/Pages/AchievementBoardCellParts.h"
#include "Game/Openers/Details.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"

namespace Nimb::Game {

namespace {

// Constructing these constants registers the pages at program start, so nothing needs to refer to
// them by name. The shared base classes are abstract and are reached through Extends.
const RegisterComponent<UIAchievementBoardBlockGroupPresenter> registeredUIAchievementBoardBlockGroupPresenter;
const RegisterComponent<UIAchievementBoardCostumeGroupPresenter> registeredUIAchievementBoardCostumeGroupPresenter;
const RegisterComponent<UIAchievementBoardPipoGroupPresenter> registeredUIAchievementBoardPipoGroupPresenter;
const RegisterComponent<UIAchievementBoardEventGroupPresenter> registeredUIAchievementBoardEventGroupPresenter;

}

// FillCell calls this at every fill, after the base cell is loaded, so a reused cell gets the
// callback along with its new member.
void UIAchievementBoardBlockGroupPresenter::LoadExtraPart(SceneObject& cell, const AchievementMemberInfo& info) {
    cell.GetComponent<UIAchievementBoardMemberBlockCellPresenter>()->LoadContents(
        info, [this](BlockKey block) { OpenDetail(block); });
}

void UIAchievementBoardBlockGroupPresenter::OpenDetail(BlockKey block) {
    auto blocks = ListSubjects(&PlayConditionUtils::GetValue1AsBlockKey);
    // The place is searched by value because ListSubjects skips members without a condition, so
    // the cell's index would not fit. With blocks 5, 7, 9, a tap on 7 gives 1. If two cells share
    // a block, the first place is used. This has to come before the list is moved into the opener.
    const auto index = std::ranges::find(blocks, block) - blocks.begin();
    _blockDetailPopupOpener->OpenAsync(std::move(blocks), static_cast<int>(index));
}

void UIAchievementBoardBlockGroupPresenter::Describe(ComponentRecord<UIAchievementBoardBlockGroupPresenter>& record) {
    record.Extends<AchievementBoardViewPresenter<GridView>>();
    record.Injects<&UIAchievementBoardBlockGroupPresenter::_blockDetailPopupOpener>();
}

// The costume part must sit on the same object as the base cell, since it is fetched from there
// without a null check.
void UIAchievementBoardCostumeGroupPresenter::LoadExtraPart(SceneObject& cell, const AchievementMemberInfo& info) {
    cell.GetComponent<UIAchievementBoardMemberCostumeCellPresenter>()->LoadContents(
        info, [this](CostumeItemKey costume) { OpenDetail(costume); });
}

void UIAchievementBoardCostumeGroupPresenter::OpenDetail(CostumeItemKey costume) {
    auto costumes = ListSubjects(&PlayConditionUtils::GetValue1AsCostumeItemKey);
    // The index belongs to this very list, so both must go to the opener together.
    const auto index = std::ranges::find(costumes, costume) - costumes.begin();
    _costumeDetailPopupOpener->OpenAsync(std::move(costumes), static_cast<int>(index));
}

void UIAchievementBoardCostumeGroupPresenter::Describe(
    ComponentRecord<UIAchievementBoardCostumeGroupPresenter>& record) {
    record.Extends<AchievementBoardViewPresenter<GridView>>();
    record.Injects<&UIAchievementBoardCostumeGroupPresenter::_costumeDetailPopupOpener>();
}

void UIAchievementBoardPipoGroupPresenter::LoadExtraPart(SceneObject& cell, const AchievementMemberInfo& info) {
    cell.GetComponent<UIAchievementBoardMemberPipoCellPresenter>()->LoadContents(
        info, [this](PerkKey pipo) { OpenDetail(pipo); });
}

// Unlike the block and costume pages, this one names the tapped entry by its key, so no index is
// worked out.
void UIAchievementBoardPipoGroupPresenter::OpenDetail(PerkKey pipo) {
    std::vector<PipoInfo> pipos;
    for (const PerkKey key : ListSubjects(&PlayConditionUtils::GetValue1AsPerkKey)) {
        // A pipo without a record is still listed, at Level::Zero, so the player can page through
        // those not yet owned. Levels are read at each tap and so follow the records.
        const auto owned = _perkPipoRecordSet->TryGet(key);
        pipos.push_back({key, owned ? owned->Level : Level::Zero});
    }
    _pipoPopupOpener->OpenAsync(std::move(pipos), pipo);
}

void UIAchievementBoardPipoGroupPresenter::Describe(ComponentRecord<UIAchievementBoardPipoGroupPresenter>& record) {
    record.Extends<AchievementBoardViewPresenter<GridView>>();
    record.Injects<&UIAchievementBoardPipoGroupPresenter::_pipoPopupOpener,
                   &UIAchievementBoardPipoGroupPresenter::_perkPipoRecordSet>();
}

// No extra part is overridden, so FillCell's call to LoadExtraPart does nothing here.
void UIAchievementBoardEventGroupPresenter::Describe(ComponentRecord<UIAchievementBoardEventGroupPresenter>& record) {
    record.Extends<AchievementBoardViewPresenter<ListView>>();
}

}
