/*
 * Picks the image a grade is drawn into by looking the grade up in a list, then leaves the rest to
 * the base class. SetGrade settles the choice and GradeIconImage reads it.
 */
#include "Features/CreatorStudio/Grades/UICreatorGradeIconSizeSwitchPresenter.h"

#include <algorithm>

#include "Base/Scenes/SceneObjects.h"
#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICreatorGradeIconSizeSwitchPresenter> registeredUICreatorGradeIconSizeSwitchPresenter;
}

UIImage& UICreatorGradeIconSizeSwitchPresenter::GradeIconImage() const {
    return _isLarge ? *_largeSizeImage : UICreatorGradeIconPresenter::GradeIconImage();
}

void UICreatorGradeIconSizeSwitchPresenter::SetGrade(CreatorGrade grade, int subLevel) {
    // Clears the icon of the grade before, or a change from a large grade to a normal one could
    // leave the large image on screen.
    HideIcon();
    // Set before the base call, which may ask for GradeIconImage. A grade that is not listed keeps
    // the inherited image.
    _isLarge = std::ranges::find(_useLargeSizeGrades, grade) != _useLargeSizeGrades.end();
    UICreatorGradeIconPresenter::SetGrade(grade, subLevel);
}

void UICreatorGradeIconSizeSwitchPresenter::HideIcon() {
    UICreatorGradeIconPresenter::HideIcon();
    SetGOActive(*_largeSizeImage, false);
}

void UICreatorGradeIconSizeSwitchPresenter::Describe(ComponentRecord<UICreatorGradeIconSizeSwitchPresenter>& record) {
    using Self = UICreatorGradeIconSizeSwitchPresenter;
    record.Extends<UICreatorGradeIconPresenter>();
    record.Fields<&Self::_largeSizeImage, &Self::_useLargeSizeGrades>();
}

}
