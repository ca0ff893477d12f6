/*
 * Shows one drawn block and moves its box from falling in, through focus, to open. Loading comes
 * first: it picks the animator controller by grade, clears the flags of the block before and
 * fetches the box, which may be missing. Each movement sets a trigger, and the awaited ones then
 * wait for the length of the state it leads to. Opened and _isFocused carry the progress between
 * calls, so that a late appearance does not play over a box the player has already reached.
 */
#include "Features/Gacha/Blocks/Results/UISpecialBlockGachaResultCellPresenter.h"

#include "Data/Tables/Blocks/BlockDetailInfo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Gacha/Blocks/Boxes/SpecialBlockGachaBoxPreviewStage.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Sound/SfxAnimationBehaviours.h"
#include "Framework/Widgets/Elements/Badges.h"

namespace Nimb::Game {

// A Normal block throws here, before LoadContents has changed the cell, although
// GetFSMStateFromGrade would take it.
AnimatorController* UISpecialBlockGachaResultCellPresenter::FindController(BlockGrade grade) const {
    switch (grade) {
        case BlockGrade::S: return _sGradeAnimatorController.Get();
        case BlockGrade::A: return _aGradeAnimatorController.Get();
        case BlockGrade::B: return _bGradeAnimatorController.Get();
        case BlockGrade::C: return _cGradeAnimatorController.Get();
        case BlockGrade::Normal: break;
    }
    ThrowOutOfRange("grade", static_cast<int>(grade));
}

int UISpecialBlockGachaResultCellPresenter::GetFSMStateFromGrade(BlockGrade grade) {
    switch (grade) {
        case BlockGrade::S: return 0;
        case BlockGrade::A: return 1;
        case BlockGrade::B:
        case BlockGrade::C:
        case BlockGrade::Normal: return 2;
    }
    ThrowOutOfRange("blockGrade", static_cast<int>(grade));
}

void UISpecialBlockGachaResultCellPresenter::LoadContents(SpecialBlockMachineKey machine, const BlockDetailInfo& block,
                                                          int count, bool isNew) {
    _animator->SetController(FindController(block.Grade));
    _animator->Rebind();
    _animator->Update(0);
    BlockKeyAndAmount = {block.Key, count};
    // The cell is used again for the next result; a flag left true would make
    // PlayAppearAnimationAsync return at once.
    Opened = _isFocused = false;
    _gradeStates->SetStateWithoutTransition(GetFSMStateFromGrade(block.Grade));
    _newBadge->SetActive(isNew);
    _gradeBadge->LoadContent(block.Grade);
    _countText->Text = "×" + std::to_string(count);
    LoadBox(machine, block);
}

void UISpecialBlockGachaResultCellPresenter::LoadBox(SpecialBlockMachineKey machine, const BlockDetailInfo& block) {
    // Without a box both handles become null, also those of the box before, and the checks on them
    // let the cell's own animation go on alone.
    const SceneObject* box = _boxPreviewStage->LoadBox(machine, block.Key, block.Grade, block.IsWallPart);
    _boxAnimator = box ? box->GetComponent<Animator>() : nullptr;
    _boxSounds = box ? box->GetComponent<Framework::SfxAnimationEventPlayBehaviour>() : nullptr;
    if (_boxSounds) _boxSounds->IsMuted = true;
}

void UISpecialBlockGachaResultCellPresenter::Play(const std::string& parameter) {
    _animator->SetTrigger(parameter);
    // Makes the animator take up the trigger now, so that WaitForStateAsync reads the state it
    // leads to and not the one before.
    _animator->Update(0);
}

Task<> UISpecialBlockGachaResultCellPresenter::WaitForStateAsync(const Animator& animator, CancellationToken token) {
    return Delay(animator.NextState().value_or(animator.CurrentState()).Length, token);
}

Task<> UISpecialBlockGachaResultCellPresenter::PlayAppearAnimationAsync(CancellationToken token) {
    // The player may have been quicker.
    if (Opened || _isFocused) co_return;
    Play(_appearParameter);
    co_await IfAlive(*this, WaitForStateAsync(*_animator, token));
    // Not reached when the token cancels the wait, so a cut-off appearance leaves Opened false.
    Opened = true;
}

void UISpecialBlockGachaResultCellPresenter::PlayFocusedAnimation() {
    _isFocused = true;
    if (_boxSounds) _boxSounds->IsMuted = false;
    Play(_focusedParameter);
}

Task<> UISpecialBlockGachaResultCellPresenter::PlayOpenAnimationAsync(CancellationToken token) {
    Play(_openParameter);
    // Players who are quicker miss the moment before.
    if (_boxSounds) _boxSounds->IsMuted = false;
    if (_boxAnimator) {
        _boxAnimator->SetTrigger(_boxOpenParameter);
        _boxAnimator->Update(0);
    }
    try {
        // The lengths are read a frame after the triggers. WhenAll waits for both, so a cell of 1
        // second with a box of 1.5 ends after 1.5 seconds.
        co_await IfAlive(*this, NextFrame());
        std::vector<Task<>> movements{WaitForStateAsync(*_animator, token)};
        if (_boxAnimator) movements.push_back(WaitForStateAsync(*_boxAnimator, token));
        co_await IfAlive(*this, WhenAll(std::move(movements)));
    } catch (const OperationCancelledException&) {
        // Sends the cell to its skipped look before the caller hears of the cancel, unless it was
        // destroyed during the wait.
        if (IsAlive()) _animator->SetTrigger(_skipParameter);
        throw;
    }
    Opened = true;
}

void UISpecialBlockGachaResultCellPresenter::Skip() {
    Opened = true;
    _animator->SetTrigger(_skipParameter);
    if (_boxAnimator) _boxAnimator->SetTrigger(_boxSkipParameter);
}

void UISpecialBlockGachaResultCellPresenter::Describe(ComponentRecord<UISpecialBlockGachaResultCellPresenter>& record) {
    using Self = UISpecialBlockGachaResultCellPresenter;
    record.Fields<&Self::_animator, &Self::_appearParameter, &Self::_focusedParameter, &Self::_openParameter,
                  &Self::_endParameter, &Self::_skipParameter, &Self::_sGradeAnimatorController,
                  &Self::_aGradeAnimatorController, &Self::_bGradeAnimatorController, &Self::_cGradeAnimatorController,
                  &Self::_boxOpenParameter, &Self::_boxSkipParameter, &Self::_newBadge, &Self::_gradeBadge,
                  &Self::_countText, &Self::_gradeStates, &Self::_boxPreviewStage>();
}

namespace {
const RegisterComponent<UISpecialBlockGachaResultCellPresenter> registeredUISpecialBlockGachaResultCellPresenter;
}

}
