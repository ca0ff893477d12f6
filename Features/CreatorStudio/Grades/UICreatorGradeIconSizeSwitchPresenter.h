/*
 * Declares a grade icon that overrides which image is used, choosing it by a configured list of
 * grades.
 */
#pragma once

#include "Game/Previews/Blueprints/CreatorGradeIcons.h"

namespace Nimb::Game {

// Shows the signs of some grades larger than the others.
class UICreatorGradeIconSizeSwitchPresenter : public UICreatorGradeIconPresenter {
public:
    void SetGrade(CreatorGrade grade, int subLevel) override;
    void HideIcon() override;
    static void Describe(ComponentRecord<UICreatorGradeIconSizeSwitchPresenter>& record);

private:
    UIImage& GradeIconImage() const override;

    Handle<UIImage> _largeSizeImage;
    std::vector<CreatorGrade> _useLargeSizeGrades;
    // Changed by SetGrade only, so before the first grade the inherited image is used.
    bool _isLarge = false;
};

}
