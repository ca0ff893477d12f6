/*
 * Moves a gauge from the old experience to the new, one step of the grade at a time. LoadContents
 * stores the target, and FillStep runs a tween to the end of the step and calls itself again from
 * the tween's completion. Show draws a single value, both for the tween and for a tap that jumps
 * to the end. Either ending sets _isFinished, which decides what the next tap does.
 */
#include "Features/CreatorStudio/Rewards/UICreatorExpRewardGaugeLongTake.h"

#include <algorithm>

#include "Base/Interface/Texts.h"
#include "Data/Tables/Creators/CreatorGradeTable.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Game/Previews/Blueprints/CreatorGradeIcons.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICreatorExpRewardGaugeLongTake> registeredUICreatorExpRewardGaugeLongTake;
// Each step takes this long, however much experience it spans.
constexpr float stepTime = 0.5f;
}

void UICreatorExpRewardGaugeLongTake::LoadContents(CreatorGrade grade, CreatorExp from, CreatorExp to) {
    _grade = grade;
    _to = to;
    FillStep(from);
}

void UICreatorExpRewardGaugeLongTake::FillStep(CreatorExp from) {
    Show(from);
    const auto range =
        _grade == CreatorGrade::None ? CreatorGradeTable::ExpRange() : _creatorGradeTable->GetExpRange(_grade, from);
    // The last step has no end, and what comes behind a grade waits for the next one.
    const bool isLast = _to <= range.second || range.first == range.second ||
                        _creatorGradeTable->GetExpRange(_grade, range.second) == range;
    // With steps of 0 to 100 and 100 to 250, going from 40 to 180 fills to 100 first and then from
    // 100 to 180, which is the last. Were the end of a step to lead back to the same range without
    // counting as last, FillStep would repeat forever.
    const CreatorExp end = isLast ? _to : range.second;
    _tween = Tween(stepTime, {}, [this, from, way = static_cast<float>((end - from).GetValue())](float part) {
        Show(from + CreatorExp(static_cast<std::int64_t>(way * part)));
    });
    _tween.SetTarget(*this).OnComplete([this, end, isLast] {
        _isFinished = isLast;
        if (!isLast) FillStep(end);
    });
}

void UICreatorExpRewardGaugeLongTake::Show(CreatorExp exp) const {
    SetText(_expText, ToStringInCommaStyle(exp.GetValue()));
    // Those who are no creators yet have no steps.
    if (_grade == CreatorGrade::None) return void(_fill->FillAmount = 0);
    const CreatorGradeInfo& step = _creatorGradeTable->GetInfoByExp(_grade, exp);
    const auto [low, high] = _creatorGradeTable->GetExpRange(step);
    // The divisor is at least 1, so a step without width cannot divide by zero. At 160 in a step
    // of 100 to 250 the part is 60 / 150 = 0.4.
    const float part = static_cast<float>((exp - low).GetValue()) /
                       static_cast<float>(std::max<std::int64_t>((high - low).GetValue(), 1));
    _fill->FillAmount = low == high ? 1 : std::clamp(part, 0.0f, 1.0f);
    _creatorGradeSubLevelImage->Sprite = _creatorGradeIconCatalog->GetSprite(_grade, step.CreatorGradeSubLevel);
}

void UICreatorExpRewardGaugeLongTake::HandleOnTap() {
    if (_isFinished) return void(Framework::PopupUtils::ExitNearestPopupAsync(Owner()));
    // Stopped first, so that no later frame draws over the final value.
    _tween.Kill();
    Show(_to);
    _isFinished = true;
}

void UICreatorExpRewardGaugeLongTake::Describe(ComponentRecord<UICreatorExpRewardGaugeLongTake>& record) {
    using Self = UICreatorExpRewardGaugeLongTake;
    record.Fields<&Self::_fill, &Self::_expText, &Self::_creatorGradeSubLevelImage, &Self::_creatorGradeIconCatalog>();
    record.Operations<&Self::HandleOnTap>();
    record.Injects<&Self::_creatorGradeTable>();
}

}
