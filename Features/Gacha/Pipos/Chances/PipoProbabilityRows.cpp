/*
 * Fills the rows of the probability list. A group row shows one category and lays out a grid of
 * cells, each with the name, grade and chance of a Pipo. Cells are created on demand and kept, so
 * a row that is loaded again with another category reuses them. The row also works out its height
 * from its number of Pipos, which the popup needs before the row itself exists.
 */
#include "Features/Gacha/Pipos/Chances/PipoProbabilityRows.h"

#include <fmt/format.h>

#include "Data/Tables/Pipos/PerkCategoryTable.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Texts/Keys/PipoTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Features/Gacha/Pipos/Chances/PerkPipoGradeIconCatalog.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Pipos/UIPerkCategoryIcon.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIPerkPipoGachaProbabilityCellPresenter> registeredUIPerkPipoGachaProbabilityCellPresenter;
const RegisterComponent<UIPerkCategoryGachaProbabilityGroupCellPresenter>
    registeredUIPerkCategoryGachaProbabilityGroupCellPresenter;
}

void UIPerkPipoGachaProbabilityCellPresenter::LoadContents(const PipoGachaChance& chance, int totalWeight) {
    const PerkPipoDetailInfo& pipo = (*_perkPipoDetailTable)[chance.Pipo];
    // The number of the grade is the index of the state, so the states have to follow the order of
    // PerkPipoGrade.
    _simpleFSMController->SetStateWithoutTransition(static_cast<int>(pipo.Grade));
    _gradeIcon->Sprite = (*_perkPipoGradeIconCatalog)[pipo.Grade];
    _name->Text = (*_textRepo)[pipo.Name];
    // The share of the total as a percentage: weight 5 of 400 gives 1.25, shown as 1.2500%. A
    // total of zero gives 0 instead of a division by zero.
    const float percent =
        totalWeight > 0 ? 100.0f * static_cast<float>(chance.Weight) / static_cast<float>(totalWeight) : 0;
    _probability->Text = fmt::format("{:.4f}%", percent);
}

void UIPerkPipoGachaProbabilityCellPresenter::Describe(
    ComponentRecord<UIPerkPipoGachaProbabilityCellPresenter>& record) {
    using Self = UIPerkPipoGachaProbabilityCellPresenter;
    record.Fields<&Self::_simpleFSMController, &Self::_name, &Self::_probability, &Self::_gradeIcon,
                  &Self::_perkPipoGradeIconCatalog>();
    record.Injects<&Self::_perkPipoDetailTable, &Self::_textRepo>();
}

void UIPerkCategoryGachaProbabilityGroupCellPresenter::LoadContents(const PerkCategoryInfo& category,
                                                                    const std::vector<PipoGachaChance>& pipos,
                                                                    int totalWeight) {
    _title->Text = TextRepoUtils::Format(*_textRepo, PerkPipoTextKeys::FormatPerkCategoryProbabilityTitle,
                                         (*_textRepo)[category.PerkCategoryName]);
    _categoryIcon->LoadContents(category.Key);
    // The original serves as a template alone and is not one of the shown cells.
    _original->Owner().SetActive(false);
    // Adds just the missing cells: with three at hand and five Pipos, two are made.
    while (_perkPipoCells.size() < pipos.size()) {
        _perkPipoCells.emplace_back(
            Templates::Instantiate(*_original, &_probabilityLayoutGroup->GetTransform(), *_container));
    }
    // Runs over all cells, not over the Pipos, so that leftovers of a longer category are hidden.
    // Five cells and two Pipos leave three switched off.
    for (std::size_t i = 0; i < _perkPipoCells.size(); ++i) {
        _perkPipoCells[i]->Owner().SetActive(i < pipos.size());
        if (i < pipos.size()) _perkPipoCells[i]->LoadContents(pipos[i], totalWeight);
    }
    RectTransform& rectangle = Owner().GetRectTransform();
    // Changes the height alone and keeps the width. The popup tells the list the same height, from
    // the same calculation.
    rectangle.SetSizeDelta({rectangle.SizeDelta().x, CalculateHeight(static_cast<int>(pipos.size()))});
}

// The grid begins below the title, and ends as far above the lower edge.
float UIPerkCategoryGachaProbabilityGroupCellPresenter::CalculateHeight(int perkPipoCount) const {
    const GridLayoutGroup& grid = *_probabilityLayoutGroup;
    // Division rounded up: seven Pipos in three columns give (7 + 2) / 3 = 3 rows. ConstraintCount
    // has to be above zero.
    const int rows = (perkPipoCount + grid.ConstraintCount - 1) / grid.ConstraintCount;
    // Each row counts one gap and the last is taken off again. Three rows of height 100 with gaps
    // of 10 and padding of 20 above and below give 40 + 330 - 10 = 360.
    return static_cast<float>(grid.Padding.Top + grid.Padding.Bottom) +
           static_cast<float>(rows) * (grid.CellSize.y + grid.Spacing.y) - grid.Spacing.y;
}

void UIPerkCategoryGachaProbabilityGroupCellPresenter::Describe(
    ComponentRecord<UIPerkCategoryGachaProbabilityGroupCellPresenter>& record) {
    using Self = UIPerkCategoryGachaProbabilityGroupCellPresenter;
    record.Fields<&Self::_categoryIcon, &Self::_title, &Self::_original, &Self::_probabilityLayoutGroup>();
    // LoadContents uses both of these, so a row has to be injected before it is loaded.
    record.Injects<&Self::_textRepo, &Self::_container>();
}

}
