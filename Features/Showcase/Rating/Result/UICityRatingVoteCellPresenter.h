#pragma once

#include <string>

#include "Base/Types/Amounts.h"
#include "Features/Showcase/Rating/Panel/UICityRatingVillageCellPresenter.h"

namespace Nimb::Game {

// A village with the score that it has got.
class UICityRatingVoteCellPresenter : public UICityRatingVillageCellPresenter {
public:
    void LoadContents(const CityRatingProfileModel& profile, CityRatingScore score);
    // The best ones stay, and the others step back.
    void SetAnimationTrigger(bool isSelected) const;
    // What moves when the cells change their places.
    RectTransform& SecondRootRT() const { return *_secondRootRT; }
    static void Describe(ComponentRecord<UICityRatingVoteCellPresenter>& record);

private:
    // Has a state for each score.
    Handle<Framework::SimpleFSMController> _fsmController;
    Handle<Animator> _animator;
    Handle<RectTransform> _secondRootRT;
    std::string _selectAnimatorTriggerName, _hideAnimatorTriggerName;
};

}
