/*
 * Two components that nest: a group row for a category owns a growing set of cells, and hands each
 * one a chance together with the total weight to measure it against.
 */
#pragma once

#include <vector>

#include "Data/Tables/Gacha/PipoGachaChances.h"
#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Interface/UIText.h"
#include "Features/Gacha/Fwd.h"

namespace Nimb::Data {
struct PerkCategoryInfo;
}
namespace Nimb::Framework {
class SimpleFSMController;
class UIPerkCategoryIcon;
}

namespace Nimb::Game {

class PerkPipoGradeIconCatalog;

// A Pipo, and how often it comes.
class UIPerkPipoGachaProbabilityCellPresenter : public Component {
public:
    // The total is that of the whole gate, not of the category, so the shown percentages of one
    // row need not add up to 100.
    void LoadContents(const PipoGachaChance& chance, int totalWeight);
    static void Describe(ComponentRecord<UIPerkPipoGachaProbabilityCellPresenter>& record);

private:
    // Has a state for each grade.
    Handle<Framework::SimpleFSMController> _simpleFSMController;
    Handle<UIText> _name, _probability;
    Handle<UIImage> _gradeIcon;
    // Set on the component itself, unlike the table and the texts below, which are injected.
    Handle<PerkPipoGradeIconCatalog> _perkPipoGradeIconCatalog;
    const PerkPipoDetailTable* _perkPipoDetailTable = nullptr;
    const TextRepo* _textRepo = nullptr;
};

// All who are good at the same.
class UIPerkCategoryGachaProbabilityGroupCellPresenter : public Component {
public:
    // Can be called again on the same row with another category.
    void LoadContents(const PerkCategoryInfo& category, const std::vector<PipoGachaChance>& pipos, int totalWeight);
    // Of a row with so many Pipos.
    float CalculateHeight(int perkPipoCount) const;
    static void Describe(ComponentRecord<UIPerkCategoryGachaProbabilityGroupCellPresenter>& record);

private:
    Handle<Framework::UIPerkCategoryIcon> _categoryIcon;
    Handle<UIText> _title;
    // Template for the cells, and hidden as soon as the row is loaded.
    Handle<UIPerkPipoGachaProbabilityCellPresenter> _original;
    Handle<GridLayoutGroup> _probabilityLayoutGroup;
    const TextRepo* _textRepo = nullptr;
    Container* _container = nullptr;

    // Grows to the longest category this row has shown; cells beyond the current one are inactive.
    std::vector<Handle<UIPerkPipoGachaProbabilityCellPresenter>> _perkPipoCells;
};

}
