/*
 * Shows the poses in a grid, keeps the chosen one and passes each choice to the callback set by
 * Init. Choosing the same pose twice gives it up. Opening happens by activating the object, which
 * runs OnEnable. Closing plays an animation, deactivates the object and then completes the task
 * that WaitForCloseAsync gave out.
 */
#include "Features/PipoControl/Poses/UIPipoAnimationSelectionPresenter.h"

#include "Base/Scenes/Animators.h"
#include "Data/Tables/Pipos/MypoTables.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/PipoControl/Poses/UIPipoAnimationCell.h"
#include "Framework/System/Signals/GlobalEventBus.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIPipoAnimationSelectionPresenter> registeredUIPipoAnimationSelectionPresenter;
}

void UIPipoAnimationSelectionPresenter::OnAwake() {
    // The number of cells is settled here, from the list that _target selects.
    _loopGridView->Initialize(static_cast<int>(GetAnimations().size()),
                              [this](GridView&, int index, int, int) { return OnGetItemByRowColumn(index); });
}

const std::vector<const MypoAnimationInfo*>& UIPipoAnimationSelectionPresenter::GetAnimations() const {
    return _target == Target::MultiPlay ? _mypoAnimationTable->MultiPlayAnimations()
                                        : _mypoAnimationTable->CityTourAnimations();
}

ListViewItem* UIPipoAnimationSelectionPresenter::OnGetItemByRowColumn(int itemIndex) {
    const MypoAnimationInfo& info = *GetAnimations().at(static_cast<std::size_t>(itemIndex));
    ListViewItem& item = _loopGridView->NewListViewItem();
    auto& cell = *item.GetComponent<UIPipoAnimationCell>();
    cell.LoadContents(info.Icon, info.Animation, [this](const std::string& pose) { HandleOnSelectPose(pose); });
    // Cells that scroll into view later get their mark here, since HandleOnSelectPose reaches only
    // those already shown.
    cell.SetActiveSelect(info.Animation == _selectedPose);
    return &item;
}

void UIPipoAnimationSelectionPresenter::HandleOnSelectPose(const std::string& pose) {
    // Choosing "Wave" twice gives "Wave" and then an empty string, and the callback hears both.
    _selectedPose = pose == _selectedPose ? "" : pose;
    for (int i = 0; i < _loopGridView->ShownItemCount(); ++i) {
        auto& cell = *_loopGridView->ShownItem(i).GetComponent<UIPipoAnimationCell>();
        cell.SetActiveSelect(cell.Pose() == _selectedPose);
    }
    _onSelectPose(_selectedPose);
    if (_target == Target::MultiPlay) _globalEventBus->OnPlayEvent(PlayEventType::EnterPlaySquareEmotion, {});
}

void UIPipoAnimationSelectionPresenter::OnEnable() {
    // He may have walked off since the last time, which leaves a choice here that his animator no
    // longer plays. It is then cleared as if given up, callback included.
    const bool hasEnded = !_selectedPose.empty() && _characterAnimator &&
                          _characterAnimator->CurrentState().ShortNameHash != Animator::NameToHash(_selectedPose);
    if (hasEnded) HandleOnSelectPose("");
    _animator->Play("Open");
}

void UIPipoAnimationSelectionPresenter::OnDestroy() {
    _cts.CancelAndDispose();
    // Releases whoever still waits for the closing, which will not come now.
    _closed.TrySetCancelled();
}

Task<> UIPipoAnimationSelectionPresenter::WaitForCloseAsync() {
    // A source can be completed only once, so each opening needs a new one.
    _closed = CompletionSource<>();
    return _closed.GetTask();
}

void UIPipoAnimationSelectionPresenter::HandleOnClickClose() {
    // Further clicks during the closing animation find the flag set and do nothing.
    if (!std::exchange(_isClosing, true)) CloseAsync();
}

Task<> UIPipoAnimationSelectionPresenter::CloseAsync() {
    _animator->Play("Close");
    // Play has to take hold first, or the wait below could see the animation before it and end too
    // soon.
    co_await IfAlive(*this, NextFrame());
    co_await IfAlive(*this, WaitUntilFinishAnimationAsync(*_animator, _cts.Token()));
    _isClosing = false;
    Owner().SetActive(false);
    // Comes last, so that whoever waited finds the panel inactive and ready to be opened again.
    _closed.TrySetResult();
}

void UIPipoAnimationSelectionPresenter::Describe(ComponentRecord<UIPipoAnimationSelectionPresenter>& record) {
    using Self = UIPipoAnimationSelectionPresenter;
    record.Fields<&Self::_animator, &Self::_loopGridView, &Self::_target>();
    record.Injects<&Self::_mypoAnimationTable, &Self::_globalEventBus>();
}

}
