/*
 * Draws a creator's experience within his grade as a bar and a text, and can count up from the
 * amount before. LoadContents remembers the latest target and either sets the gauge at once or
 * starts a tween. Both ways go through SetExp, which alone writes to the widgets.
 */
#include "Features/CreatorStudio/Grades/UICreatorExpSimpleGaugeBehaviour.h"

#include <algorithm>

#include "Base/Numbers/NumberText.h"
#include "Data/Tables/Creators/CreatorGradeTable.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICreatorExpSimpleGaugeBehaviour> registeredUICreatorExpSimpleGaugeBehaviour;
}

void UICreatorExpSimpleGaugeBehaviour::LoadContents(const CreatorSimpleRecord& creator, Animate animate) {
    // A tween still running would write over the new amounts, so it is stopped first.
    _tween.Kill();
    const CreatorGrade grade = creator.Grade;
    // The first call has no earlier amount, so both ends are equal and nothing is animated. Later
    // calls start from the previous target, even if its tween was cut short.
    const CreatorExp from = _prevExp.value_or(creator.Exp), to = creator.Exp;
    _prevExp = to;
    if (animate == Animate::No || from == to) return SetExp(grade, to);
    _tween =
        Tween(_animationTime, {}, [this, grade, from, gained = static_cast<float>((to - from).GetValue())](float t) {
            // The share is cut to a whole number: from 100 to 250, halfway, gives 175.
            SetExp(grade, from + CreatorExp(static_cast<std::int64_t>(gained * t)));
        });
    _tween.SetTarget(*this);
}

void UICreatorExpSimpleGaugeBehaviour::SetExp(CreatorGrade grade, CreatorExp exp) const {
    const auto [low, high] =
        grade == CreatorGrade::None ? CreatorGradeTable::ExpRange() : _creatorGradeTable->GetExpRange(grade);
    // The last grade ends where it begins.
    const bool isLast = exp >= _creatorGradeTable->LastCreatorExp() || (grade != CreatorGrade::None && low == high);
    const float gained = static_cast<float>((exp - low).GetValue()), size = static_cast<float>((high - low).GetValue());
    _expText->Text = isLast ? "MAX" : ToExpString(exp) + " / " + ToExpString(high);
    // In a range from 200 to 400, an amount of 250 fills a quarter. A tween into a new grade can
    // start below its range, where the clamp keeps the bar empty, and the test of the size avoids
    // a division by zero.
    _expGaugeImage->FillAmount = isLast ? 1 : size > 0 ? std::clamp(gained / size, 0.0f, 1.0f) : 0;
    // The controller is optional. Its state is 1 once the end of the range is reached, and 0
    // before.
    if (_expGaugeFSMController) _expGaugeFSMController->SetStateWithoutTransition(exp >= high);
}

std::string UICreatorExpSimpleGaugeBehaviour::ToExpString(CreatorExp exp) const {
    return _useSIUnit ? ToStringWithSIUnit(exp.GetValue()) : ToStringInCommaStyle(exp.GetValue());
}

void UICreatorExpSimpleGaugeBehaviour::Describe(ComponentRecord<UICreatorExpSimpleGaugeBehaviour>& record) {
    using Self = UICreatorExpSimpleGaugeBehaviour;
    record.Fields<&Self::_expGaugeImage, &Self::_expText, &Self::_expGaugeFSMController, &Self::_useSIUnit,
                  &Self::_animationTime>();
    record.Injects<&Self::_creatorGradeTable>();
}

}
