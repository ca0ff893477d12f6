/*
 * Fills a list with one cell for each main grade and marks where the player stands in it.
 * LoadContents gathers the grades and sets up the list, UpdateContents derives the cursor from the
 * user record, and GetCell builds a cell from both whenever the list asks for one. The cell passes
 * its share on to a progress bar, an icon, texts, a background and its benefit items. One index
 * serves _gradeInfos, the list and the cursor alike, so the grades must keep their order once
 * gathered.
 */
#include "Features/CreatorStudio/Grades/UICreatorBenefitPanelPresenter.h"

#include <algorithm>

#include "Base/Numbers/NumberText.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/CreatorStudio/Grades/UICreatorRewardListCellExpPresenter.h"
#include "Features/CreatorStudio/Grades/UIMoveToCreatorExpCursorBehaviour.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Previews/Blueprints/CreatorGradeIcons.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICreatorBenefitPanelPresenter> registeredUICreatorBenefitPanelPresenter;
const RegisterComponent<UICreatorBenefitItemPresenter> registeredUICreatorBenefitItemPresenter;
const RegisterComponent<UICreatorBenefitListCellPresenter> registeredUICreatorBenefitListCellPresenter;
}

void UICreatorBenefitPanelPresenter::LoadContents(const CreatorGradeInfo* focus) {
    // Grades are appended without clearing, so LoadContents is meant to be called once for a
    // panel. A second call would list each grade twice.
    for (const CreatorGradeInfo& step : *_creatorGradeTable) {
        if (step.IsMainGrade()) _gradeInfos.push_back(&step);
    }
    // Comes before UpdateContents, which ends by refreshing the items of this list.
    _rewardListView->Initialize(static_cast<int>(_gradeInfos.size()),
                                [this](ListView& view, int index) { return GetCell(view, index); });
    UpdateContents();
    // A null focus matches nothing, and a grade that is not in the list does not either. Both
    // cases lead to the player's own place.
    const auto wanted = std::ranges::find_if(_gradeInfos, [focus](const CreatorGradeInfo* grade) {
        return focus && grade->CreatorGrade == focus->CreatorGrade;
    });
    ShowCreatorNode(*_rewardListView,
                    wanted == _gradeInfos.end() ? _cursor.Index : static_cast<int>(wanted - _gradeInfos.begin()));
}

// The gathered grades are kept and only the cursor is worked out again. The list then moves to the
// player, even if it was opened at another grade.
void UICreatorBenefitPanelPresenter::Refresh() {
    UpdateContents();
    ShowCreatorNode(*_rewardListView, _cursor.Index);
}

void UICreatorBenefitPanelPresenter::UpdateContents() {
    std::vector<CreatorExp> starts;
    for (const CreatorGradeInfo* grade : _gradeInfos) starts.push_back(grade->RequiredExp);
    const CreatorSimpleRecord& creator = _userRecord->Creator;
    // Find needs rising amounts, so the table must hold the main grades in the order of their
    // RequiredExp.
    _cursor = CreatorExpCursor::Find(starts, creator.Exp);
    // Whoever has the experience for the next grade stands there until he takes it.
    const auto next =
        std::ranges::find(_gradeInfos, CreatorGradeKey(creator.Grade).NextGrade(), &CreatorGradeInfo::CreatorGradeKey);
    // With grades that start at 0, 100, 300 and 600, a player in the second one with an experience
    // of 500 would be put at {3, -0.33}. The grade at 300 is not taken yet, so the cursor is
    // pinned to {2, 0}.
    if (next != _gradeInfos.end() && (*next)->RequiredExp <= creator.Exp) {
        _cursor = {static_cast<int>(next - _gradeInfos.begin()), 0};
    }
    _moveToExpCursorBehaviour->SetIndex(_cursor.Index);
    // The cells read _cursor, so they are refreshed only after it is final.
    _rewardListView->RefreshAllShownItems();
}

ListViewItem* UICreatorBenefitPanelPresenter::GetCell(ListView& view, int index) const {
    ListViewItem& item = view.NewListViewItem();
    // The cell reads its injected texts and user record while it loads, so injection has to come
    // first.
    item.InjectOnce(*_container);
    const CreatorGradeInfo& grade = *_gradeInfos.at(static_cast<std::size_t>(index));
    item.GetComponent<UICreatorBenefitListCellPresenter>()->LoadContents(
        grade, _creatorUnlockContentsTable->Get(grade), _cursor.ProgressAt(index), _cursor.Index == index);
    // Last among its siblings, the player's cell is drawn over its neighbours where the hierarchy
    // is drawn in order.
    if (_cursor.Index == index) item.GetTransform().SetAsLastSibling();
    return &item;
}

void UICreatorBenefitPanelPresenter::Describe(ComponentRecord<UICreatorBenefitPanelPresenter>& record) {
    using Self = UICreatorBenefitPanelPresenter;
    record.Fields<&Self::_rewardListView, &Self::_moveToExpCursorBehaviour>();
    record.Injects<&Self::_creatorGradeTable, &Self::_creatorUnlockContentsTable, &Self::_userRecord,
                   &Self::_container>();
}

void UICreatorBenefitItemPresenter::LoadContents(const CreatorUnlockContentsInfo& benefit) const {
    _benefitText->Text = (*_textRepo)[benefit.UnlockContentDesc];
    // The image is not awaited. A placeholder stands there in the meantime.
    _benefitImage->SetCataloguedSpriteAsync(benefit.UnlockContentImageCatalogued, Framework::Placeholder::Shown);
}

void UICreatorBenefitItemPresenter::Describe(ComponentRecord<UICreatorBenefitItemPresenter>& record) {
    using Self = UICreatorBenefitItemPresenter;
    record.Fields<&Self::_benefitImage, &Self::_benefitText>();
    record.Injects<&Self::_textRepo>();
}

void UICreatorBenefitListCellPresenter::LoadContents(
    const CreatorGradeInfo& grade, const std::vector<CreatorUnlockContentsTable::UnlockedContent>& benefits,
    float progress, bool hasPlayer) const {
    using enum UICreatorRewardListCellExpPresenter::ShowPlayer;
    _expProgressBar->SetProgress(progress, hasPlayer ? Yes : No);
    _creatorGradeIconPresenter->SetGrade(grade.CreatorGrade, grade.CreatorGradeSubLevel);
    _gradeNameText->Text = (*_textRepo)[grade.Desc];
    _requirementText->Text = ToStringInCommaStyle(grade.RequiredExp.GetValue());
    // The value of the standing is used as the number of the state, so the order of the enum and
    // that of the states must agree.
    _bgFSMController->SetStateWithoutTransition(static_cast<int>(StandingOf(grade)));
    // The item presenters are a fixed set. With four of them, two benefits switch the last two
    // off, while six benefits show only the first four.
    for (std::size_t i = 0; i < _benefitItemPresenters.size(); ++i) {
        _benefitItemPresenters[i]->Owner().SetActive(i < benefits.size());
        if (i < benefits.size()) _benefitItemPresenters[i]->LoadContents(benefits[i].Content);
    }
}

UICreatorBenefitListCellPresenter::Standing UICreatorBenefitListCellPresenter::StandingOf(
    const CreatorGradeInfo& grade) const {
    const CreatorSimpleRecord& creator = _userRecord->Creator;
    // A grade that the player holds is Reached whatever his experience. Only the one right after
    // it can be Due: a player in the first grade with enough experience for the third sees the
    // second as Due and the third as Ahead.
    if (creator.Grade >= grade.CreatorGrade) return Standing::Reached;
    const bool isNext = grade.CreatorGradeKey() == CreatorGradeKey(creator.Grade).NextGrade();
    return isNext && grade.RequiredExp <= creator.Exp ? Standing::Due : Standing::Ahead;
}

void UICreatorBenefitListCellPresenter::Describe(ComponentRecord<UICreatorBenefitListCellPresenter>& record) {
    using Self = UICreatorBenefitListCellPresenter;
    record.Fields<&Self::_expProgressBar, &Self::_creatorGradeIconPresenter, &Self::_gradeNameText,
                  &Self::_requirementText, &Self::_bgFSMController, &Self::_benefitItemPresenters>();
    record.Injects<&Self::_textRepo, &Self::_userRecord>();
}

}
