/*
 * Fills the view of a creator's best-selling blueprints and of how many reached each grade.
 * LoadContents writes the grade counters from the summary and then calls Refresh, which picks the
 * best sellers afresh from the published records and hands them to the slots. A slot keeps its
 * blueprint so that a click can open the details later. A click on a grade counter opens a tooltip
 * with that counter's amount and the sales the grade requires.
 */
#include "Features/CreatorStudio/Studio/UICreatorBlueprintBestScorePresenter.h"

#include <algorithm>

#include "Base/Interface/Texts.h"
#include "Base/Scenes/SceneObjects.h"
#include "Data/Tables/Blueprints/BlueprintGradeTable.h"
#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Features/BlueprintCatalog/Published/SortedPublishedBlueprintListProvider.h"
#include "Features/CreatorStudio/Studio/UIPublishedBlueprintPicture.h"
#include "Framework/Widgets/Tooltips/UITooltipOpener.h"
#include "Game/Hud/Widgets/ValueViews.h"
#include "Game/Openers/Blueprints.h"
#include "Game/Previews/Blueprints/UIBlueprintGrade.h"
#include "Model/Records/RecordCollection.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICreatorBlueprintBestSlotPresenter> registeredUICreatorBlueprintBestSlotPresenter;
const RegisterComponent<UIBlueprintGradeAchievementTooltip> registeredUIBlueprintGradeAchievementTooltip;
const RegisterComponent<UICreatorBlueprintBestScorePresenter> registeredUICreatorBlueprintBestScorePresenter;
}

void UICreatorBlueprintBestSlotPresenter::LoadContents(std::shared_ptr<PublishedBlueprintRecord> blueprint) {
    // Stored first, because the lines below and a later click read the member. The blueprint must
    // not be null.
    _blueprint = std::move(blueprint);
    SetText(_nameText, _blueprint->Name);
    SetText(_likeCountText, ToStringWithSIUnit(_blueprint->LikeCount));
    SetText(_purchaseCountText, _blueprint->PurchasedCount);
    _blueprintGrade->SetGrade(_blueprint->Grade);
    _picture->LoadContents(_blueprint);
}

void UICreatorBlueprintBestSlotPresenter::HandleOnClick() {
    _open.Run([this] {
        return _blueprintDetailPopupOpener->OpenAsync(_blueprint, _recordCollection->ToUserInfoRecord(),
                                                      NameEditable::Yes);
    });
}

void UICreatorBlueprintBestSlotPresenter::Describe(ComponentRecord<UICreatorBlueprintBestSlotPresenter>& record) {
    using Self = UICreatorBlueprintBestSlotPresenter;
    record.Fields<&Self::_nameText, &Self::_likeCountText, &Self::_purchaseCountText, &Self::_picture,
                  &Self::_blueprintGrade>();
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_blueprintDetailPopupOpener, &Self::_recordCollection>();
}

void UIBlueprintGradeAchievementTooltip::LoadContents(int grade, const std::string& amount, int requiredSellingCount) {
    using Keys = CreatorStudioTextKeys;
    SetText(_title, TextRepoUtils::Format(*_textRepo, Keys::FormatTitleBlueprintAchievementTooltip, grade));
    // Grade 1 has a text of its own and all other grades share the second. Both are formatted with
    // the same arguments, grade before count.
    const TextKey description = grade == 1 ? Keys::TooltipDescArchievementGrade1 : Keys::TooltipDescArchievementGrade2;
    SetText(_desc, TextRepoUtils::Format(*_textRepo, description, grade, requiredSellingCount));
    SetText(_amount, amount);
    _blueprintGrade->SetGrade(grade);
}

void UIBlueprintGradeAchievementTooltip::Describe(ComponentRecord<UIBlueprintGradeAchievementTooltip>& record) {
    using Self = UIBlueprintGradeAchievementTooltip;
    record.Extends<UITooltipBase>();
    record.Fields<&Self::_blueprintGrade, &Self::_title, &Self::_desc, &Self::_amount>();
    record.Injects<&Self::_textRepo>();
}

// Filters, sorts, then cuts. With sales of 2, 0, 7, 2 and 1 and a most of 3, the 0 drops out,
// sorting gives 7, 2, 2, 1, and the cut leaves 7, 2, 2.
UICreatorBlueprintBestScorePresenter::Records UICreatorBlueprintBestScorePresenter::GetHighestRecords(
    const PublishedBlueprintRecordSet& blueprints, std::size_t most) {
    Records sold;
    std::ranges::copy_if(blueprints, std::back_inserter(sold),
                         [](const auto& blueprint) { return blueprint->PurchasedCount > 0; });
    std::ranges::stable_sort(sold, PublishedBlueprintOrders::ByPurchasedCount);
    // Only ever shrinks. Growing to the full number would append null pointers, which the slots
    // would dereference.
    if (sold.size() > most) sold.resize(most);
    return sold;
}

void UICreatorBlueprintBestScorePresenter::LoadContents() {
    const std::vector<int>& achieved = _summary->BlueprintGradeAchievement;
    for (std::size_t i = 0; i < _gradeAchievementPresenters.size(); ++i) {
        // The summary may list fewer grades than there are counters. With three counters and
        // achievements of 4 and 1, they show 4, 1 and 0.
        _gradeAchievementPresenters[i]->LoadContents(i < achieved.size() ? achieved[i] : 0);
    }
    Refresh();
}

void UICreatorBlueprintBestScorePresenter::Refresh() {
    const Records best = GetHighestRecords(*_publishedBlueprints, _bestPresenters.size());
    // The bool becomes the state number: 0 when nothing was sold, 1 otherwise.
    _fsmController->SetStateWithoutTransition(!best.empty());
    for (std::size_t i = 0; i < _bestPresenters.size(); ++i) {
        const bool isUsed = i < best.size();
        SetGOActive(*_bestPresenters[i], isUsed);
        // Slots beyond the end of best are hidden above and must not be loaded, as there is no
        // entry for them.
        if (isUsed) _bestPresenters[i]->LoadContents(best[i]);
    }
}

void UICreatorBlueprintBestScorePresenter::HandleOnClickGradeAchievement(int grade) {
    // Grades count from 1 and the vector from 0, so grade 1 reads entry 0. Grade 0 wraps to a huge
    // index, and at() throws for it just as for a grade beyond the last counter.
    const auto& counter = *_gradeAchievementPresenters.at(static_cast<std::size_t>(grade) - 1);
    const int required = (*_blueprintGradeTable)[grade].RequiredSellingCount;
    _tooltipOpener->OpenByPositionController<UIBlueprintGradeAchievementTooltip>(
        "UIBlueprintGradeAchievementTooltip", GetRectTransform(counter),
        [grade, required, amount = counter.GetCount()](UIBlueprintGradeAchievementTooltip* tooltip) {
            tooltip->LoadContents(grade, amount, required);
        });
}

void UICreatorBlueprintBestScorePresenter::Describe(ComponentRecord<UICreatorBlueprintBestScorePresenter>& record) {
    using Self = UICreatorBlueprintBestScorePresenter;
    record.Fields<&Self::_fsmController, &Self::_gradeAchievementPresenters, &Self::_bestPresenters>();
    record.Operations<&Self::HandleOnClickGradeAchievement>();
    record.Injects<&Self::_publishedBlueprints, &Self::_summary, &Self::_blueprintGradeTable, &Self::_tooltipOpener>();
}

}
