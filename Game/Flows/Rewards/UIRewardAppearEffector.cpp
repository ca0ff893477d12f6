/*
 * Plays the timelines of a list's cells one after the other and lets the list follow them.
 * Initialize has to run first, since it collects the cells that the spawn loop and ForceFinish
 * walk through. The loop and the scroll tween both write the scroll position, and the token ties
 * the loop to this component. ForceFinish cancels that token for good, so a later StartSpawnCells
 * does nothing.
 */
#include "Game/Flows/Rewards/UIRewardAppearEffector.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Game {

void UIRewardAppearEffector::Initialize(const Transform& root, ScrollRect* scrollRect) {
    _scrollRect = scrollRect;
    _cells.clear();
    for (int i = 0; i < root.ChildCount(); ++i) {
        SceneObject& cell = root.GetChild(i).Owner();
        // A cell without a timeline is left out of the list, so it costs no delay in the loop.
        if (Director* appearance = cell.GetComponentInChildren<Director>()) {
            _cells.push_back({cell.GetRectTransform(), appearance});
        }
    }
}

void UIRewardAppearEffector::StartSpawnCells() {
    if (!_cts.Token().IsRequested()) SpawnCellsAsync(_cts.Token());
}

Task<> UIRewardAppearEffector::SpawnCellsAsync(CancellationToken token) {
    _isPlaying = true;
    float cellDelay = _cellAppearanceDelay;
    float scrollDelay = _autoScrollDelay;
    if (_scrollRect) _scrollRect->SetNormalizedPosition(Vector2::Zero);
    for (std::size_t i = 0; i < _cells.size(); ++i) {
        // Copied, since a reference into the vector would dangle if Initialize refilled it during
        // the wait below.
        const Cell cell = _cells[i];
        if (cell.Appearance) cell.Appearance->Play();
        co_await Delay(cellDelay, token);
        // Each wait is shorter than the last: with the default values 0.7, then about 0.61, then
        // about 0.53.
        cellDelay /= _delayAcceleration;
        // A view that is smaller than a cell stays where it is.
        if (!_scrollRect || !cell.Rectangle) continue;
        if (!_scrollRect->ViewportRectangle().GetRect().Contains(cell.Rectangle->GetRect().Max())) continue;
        scrollDelay /= _delayAcceleration;
        // The index is divided by the count, so of five cells the third scrolls to 0.4 and the
        // last to 0.8, short of the end.
        ScrollTo(static_cast<float>(i) / static_cast<float>(_cells.size()), scrollDelay);
    }
    _isPlaying = false;
}

void UIRewardAppearEffector::ScrollTo(float position, float delay) {
    // Two tweens on one view would fight over its position, so the earlier one ends here.
    _scrollTween.Kill();
    ScrollRect& view = *_scrollRect;
    float Vector2::* const axis = view.Horizontal ? &Vector2::x : &Vector2::y;
    const auto set = [&view, axis](float value) {
        // Reads both axes and changes one, so that the other keeps its value.
        Vector2 all = view.NormalizedPosition();
        all.*axis = value;
        view.SetNormalizedPosition(all);
    };
    const auto get = [&view, axis] { return view.NormalizedPosition().*axis; };
    _scrollTween = TweenValue<float>(get, set, position, _scrollTweenDuration);
    _scrollTween.SetDelay(delay).SetEase(Ease::Linear).SetTarget(view);
}

void UIRewardAppearEffector::ForceFinish() {
    _cts.Cancel();
    for (const Cell& cell : _cells) {
        if (!cell.Appearance) continue;
        // Setting the time alone is followed by an evaluation, which brings the cell to its last
        // pose at once.
        cell.Appearance->SetTime(cell.Appearance->Duration());
        cell.Appearance->Evaluate();
    }
    _scrollTween.Kill();
    if (_scrollRect) _scrollRect->SetNormalizedPosition(Vector2::One);
    _isPlaying = false;
}

void UIRewardAppearEffector::OnDestroy() {
    _cts.CancelAndDispose();
    _scrollTween.Kill();
}

void UIRewardAppearEffector::Describe(ComponentRecord<UIRewardAppearEffector>& record) {
    using Self = UIRewardAppearEffector;
    record.Fields<&Self::_cellAppearanceDelay, &Self::_autoScrollDelay, &Self::_delayAcceleration,
                  &Self::_scrollTweenDuration>();
    record.Operations<&Self::StartSpawnCells>();
}

namespace {
const RegisterComponent<UIRewardAppearEffector> registeredUIRewardAppearEffector;
}

}
