#pragma once

#include "Features/CreatorStudio/Fwd.h"
#include "Features/CreatorStudio/Grades/UICreatorExpSimpleGaugeBehaviour.h"

namespace Nimb::Game {

// The player's grade as a creator, and how far he is within it.
class UICreatorStandingPresenter : public Component {
public:
    using Animate = UICreatorExpSimpleGaugeBehaviour::Animate;

    void LoadContents(Animate animate) const;
    static void Describe(ComponentRecord<UICreatorStandingPresenter>& record);

private:
    Handle<UICreatorGradeIconPresenter> _creatorGradeIcon;
    // Its second state says that the next grade can be reached.
    Handle<Framework::SimpleFSMController> _creatorUpgradeStateFSMController;
    Handle<UICreatorExpSimpleGaugeBehaviour> _creatorExpSimpleGaugeBehaviour;
    const UserRecord* _userRecord = nullptr;
    const CreatorGradeTable* _creatorGradeTable = nullptr;
};

}
