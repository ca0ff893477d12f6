#pragma once

#include "Data/Tables/BlockGrade.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Cancellation.h"
#include "Features/Gacha/Fwd.h"

namespace Nimb::Data {
struct BlockDetailInfo;
}
namespace Nimb::Framework {
class SfxAnimationEventPlayBehaviour;
class SimpleFSMController;
class UIElementBlockGradeBadge;
}

namespace Nimb::Game {

// One box of a draw, with what is in it. Its animator has a controller for each grade.
class UISpecialBlockGachaResultCellPresenter : public Component {
public:
    Base::BlockKeyAndAmount BlockKeyAndAmount;
    // Or at least there, with nothing left to wait for.
    bool Opened = false;

    void LoadContents(SpecialBlockMachineKey machine, const BlockDetailInfo& block, int count, bool isNew);
    // The tasks end with the movement, and as cancelled when the token says so.
    Task<> PlayAppearAnimationAsync(CancellationToken token);
    void PlayFocusedAnimation();
    Task<> PlayOpenAnimationAsync(CancellationToken token);
    void PlayEndAnimation() { _animator->SetTrigger(_endParameter); }
    void Skip();

    static int GetFSMStateFromGrade(BlockGrade grade);
    static void Describe(ComponentRecord<UISpecialBlockGachaResultCellPresenter>& record);

private:
    AnimatorController* FindController(BlockGrade grade) const;
    void LoadBox(SpecialBlockMachineKey machine, const BlockDetailInfo& block);
    void Play(const std::string& parameter);
    static Task<> WaitForStateAsync(const Animator& animator, CancellationToken token);

    Handle<Animator> _animator;
    std::string _appearParameter = "Appear", _focusedParameter = "Focused", _openParameter = "Open",
                _endParameter = "End", _skipParameter = "Skip";
    Handle<AnimatorController> _sGradeAnimatorController, _aGradeAnimatorController, _bGradeAnimatorController,
        _cGradeAnimatorController;
    std::string _boxOpenParameter = "Open", _boxSkipParameter = "Skip";
    Handle<SceneObject> _newBadge;
    Handle<Framework::UIElementBlockGradeBadge> _gradeBadge;
    Handle<UIText> _countText;
    Handle<Framework::SimpleFSMController> _gradeStates;
    Handle<SpecialBlockGachaBoxPreviewStage> _boxPreviewStage;

    // Its turn has come.
    bool _isFocused = false;
    // Null for a block that cannot be shown.
    Handle<Animator> _boxAnimator;
    Handle<Framework::SfxAnimationEventPlayBehaviour> _boxSounds;
};

}
