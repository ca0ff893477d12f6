/*
 * Fills the popup that lists the chance of each block in a pool. LoadContents adds up the weights,
 * turns each into a percentage of the sum and groups the results by grade. For each grade it then
 * adds a title and a group of rows to the scroll view, both copied from templates that are hidden
 * as the popup wakes.
 */
#include "Features/Gacha/Blocks/Machines/UISpecialBlockProbabilityInfoPopupPresenter.h"

#include <map>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Gacha/SpecialBlockGachaTables.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Core/Format.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Widgets/Elements/Badges.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UISpecialBlockProbabilityInfoPresenter> registeredUISpecialBlockProbabilityInfoPresenter;
const RegisterComponent<UISpecialBlockProbabilityCellTitlePresenter>
    registeredUISpecialBlockProbabilityCellTitlePresenter;
const RegisterComponent<UISpecialBlockProbabilityCellInfoPresenter>
    registeredUISpecialBlockProbabilityCellInfoPresenter;
const RegisterComponent<UISpecialBlockProbabilityInfoPopupPresenter>
    registeredUISpecialBlockProbabilityInfoPopupPresenter;

}

void UISpecialBlockProbabilityInfoPresenter::LoadContent(const std::string& blockName, const std::string& value) {
    _nameText->Text = blockName;
    _valueText->Text = value;
}

void UISpecialBlockProbabilityInfoPresenter::Describe(ComponentRecord<UISpecialBlockProbabilityInfoPresenter>& record) {
    using Self = UISpecialBlockProbabilityInfoPresenter;
    record.Fields<&Self::_nameText, &Self::_valueText>();
}

void UISpecialBlockProbabilityCellTitlePresenter::LoadContents(BlockGrade grade) { _gradeBadge->LoadContent(grade); }

void UISpecialBlockProbabilityCellTitlePresenter::Describe(
    ComponentRecord<UISpecialBlockProbabilityCellTitlePresenter>& record) {
    record.Fields<&UISpecialBlockProbabilityCellTitlePresenter::_gradeBadge>();
}

void UISpecialBlockProbabilityCellInfoPresenter::LoadContent(const std::vector<SpecialBlockProbabilityInfo>& rows) {
    // With no row or just one, only the alpha drops to 0; the object itself stays active.
    _rightMenuCanvasGroup->Alpha = rows.size() < 2 ? 0 : 1;
    for (const auto& [name, probability] : rows) {
        // No container is passed, as a row has two text handles and nothing injected.
        SceneObject& row = Templates::Instantiate(*_infoGo, _infoGo->GetTransform().Parent());
        row.GetComponent<UISpecialBlockProbabilityInfoPresenter>()->LoadContent(name, FormatText(_format, probability));
        row.SetActive(true);
    }
}

void UISpecialBlockProbabilityCellInfoPresenter::Describe(
    ComponentRecord<UISpecialBlockProbabilityCellInfoPresenter>& record) {
    using Self = UISpecialBlockProbabilityCellInfoPresenter;
    record.Fields<&Self::_rightMenuCanvasGroup, &Self::_format, &Self::_infoGo>();
}

void UISpecialBlockProbabilityInfoPopupPresenter::OnAwake() {
    _titleTemplate->Owner().SetActive(false);
    _infoTemplate->Owner().SetActive(false);
}

void UISpecialBlockProbabilityInfoPopupPresenter::LoadContents(SpecialBlockGachaPoolKey pool) {
    // The sum covers the whole pool and so needs a pass of its own before a share can be worked
    // out. Weights of 1, 3 and 4 give 8, and so 12.5, 37.5 and 50 percent.
    float total = 0;
    for (const SpecialBlockGachaPoolInfo& row : (*_pools)[pool]) total += static_cast<float>(row.Weight.Default);
    std::map<BlockGrade, std::vector<SpecialBlockProbabilityInfo>> grades;
    for (const SpecialBlockGachaPoolInfo& row : (*_pools)[pool]) {
        const BlockDetailInfo& block = (*_blocks)[row.BlockKey];
        // The share is of the pool and not of the grade, so the percentages add up to about 100
        // over all the grades together. An empty pool never gets to this division.
        grades[block.Grade].push_back({(*_textRepo)[block.Name], static_cast<float>(row.Weight.Default) / total * 100});
    }
    // Generic, so that it serves both templates. The trailing auto& matters: without it the
    // component would be returned by value and the wrong object filled.
    const auto add = [this](const auto& original) -> auto& {
        auto& copy = Templates::Instantiate(*original, _scrollView->Content.Get(), *_container);
        copy.Owner().SetActive(true);
        return copy;
    };
    // Grades come in ascending order of their value, as the map is sorted, while the rows in a
    // grade keep the pool's order.
    for (const auto& [grade, rows] : grades) {
        add(_titleTemplate).LoadContents(grade);
        add(_infoTemplate).LoadContent(rows);
    }
}

void UISpecialBlockProbabilityInfoPopupPresenter::Describe(
    ComponentRecord<UISpecialBlockProbabilityInfoPopupPresenter>& record) {
    using Self = UISpecialBlockProbabilityInfoPopupPresenter;
    record.Fields<&Self::_scrollView, &Self::_titleTemplate, &Self::_infoTemplate>();
    record.Injects<&Self::_pools, &Self::_blocks, &Self::_textRepo, &Self::_container>();
}

}
