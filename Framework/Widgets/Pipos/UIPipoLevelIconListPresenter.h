#pragma once

#include "Base/Types/LevelKeys.h"
#include "Base/Types/PipoTypes.h"
#include "Engine/Animation/Animator.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

enum class PlayAnimation { No, Yes };

// One of the signs that make up a Pipo's level.
class UIPipoLevelIconPresenter : public Component {
public:
    // Only a gain has one.
    void PlayIconAnimation(PipoGainState gainState);
    // What was played last begins anew.
    void OnEnable() override;
    static void Describe(ComponentRecord<UIPipoLevelIconPresenter>& record);

private:
    friend class LevelIconsBuilder;
    Handle<Animator> _levelIconsAnimator;
    std::string _levelIconAnimationGhostState = "Ghost";
    std::string _levelIconAnimationActiveState = "Active";
    std::string _playStateName;
};

class UIPipoLevelIconListPresenter : public Component {
public:
    static constexpr int MaxLevel = 5;

    // Before a level is gained, it is there as a ghost.
    void LoadContents(Level level, PipoGainState gainState, PlayAnimation playAnimation);
    static void Describe(ComponentRecord<UIPipoLevelIconListPresenter>& record);

private:
    friend class LevelIconsBuilder;
    // Has a state for each level, beginning with none.
    Handle<SimpleFSMController> _pipoLevelFSMController;
    std::vector<Handle<UIPipoLevelIconPresenter>> _levelIcons;
};

}
