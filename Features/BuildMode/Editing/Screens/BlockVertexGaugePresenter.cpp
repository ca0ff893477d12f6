/*
 * Shows how much of its limit a building has used, and stays hidden while there is room enough.
 * Each report of the count system sets the visibility, the percentage, the state and the bar,
 * which glides to its new length. A click opens a tooltip that explains the limit.
 */
#include "Features/BuildMode/Editing/Screens/BlockVertexGaugePresenter.h"

#include <fmt/format.h>

#include <algorithm>

#include "Data/Texts/Keys/BuildModeTextKeys.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tweens/Ease.h"
#include "Engine/Tweens/Tween.h"
#include "Features/BuildMode/Structures/BlockVertexCountSystem.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Tooltips/UICommonTooltipOpener.h"

namespace Nimb::Game {

void BlockVertexGaugePresenter::OnStart() {
    _counts = _blockVertexCountSystem->OnBlockVertexCountChanged.Subscribe(
        [this](int current, int max) { HandleOnBlockVertexCountChanged(current, max); });
    // Has to come before the forced report below, which may show the gauge again.
    Owner().SetActive(false);
    // The building may be large already.
    _blockVertexCountSystem->ForceNotifyBlockVertexCount();
}

void BlockVertexGaugePresenter::HandleOnBlockVertexCountChanged(int current, int max) {
    // Divided as floats, since integers would give 0 for anything below the limit. The limit must
    // not be zero.
    const float share = static_cast<float>(current) / static_cast<float>(max);
    // With the default threshold, 80 of 100 stays hidden and 81 is shown.
    Owner().SetActive(share > _showThreshold);
    // The fraction is cut off, so 99.9 reads 99%. The text may pass 100%, while the bar stops at
    // full.
    _percent->Text = fmt::format("{}%", static_cast<int>(share * 100));
    _fsmController->TransitionToState(share >= 1);
    // Ends the tween still running on this bar, or two of them would write the fill amount at
    // once. The new one starts from the length reached so far.
    Tweens::Kill(*_progressImage);
    TweenValue<float>([bar = _progressImage] { return bar->FillAmount; },
                      [bar = _progressImage](float amount) { bar->FillAmount = amount; }, std::min(share, 1.0f),
                      _progressDelay)
        .SetTarget(*_progressImage)
        .SetEase(Ease::OutCubic);
    if (share >= 1) _animator->SetTrigger(_maxTrigger);
}

void BlockVertexGaugePresenter::HandleOnClick() {
    _uiCommonTooltipOpener->Open(*_tooltipPosition, BuildModeTextKeys::TooltipBlockLimitTitle,
                                 BuildModeTextKeys::TooltipBlockLimitDesc);
}

void BlockVertexGaugePresenter::Describe(ComponentRecord<BlockVertexGaugePresenter>& record) {
    using Self = BlockVertexGaugePresenter;
    record.Fields<&Self::_progressDelay, &Self::_showThreshold, &Self::_progressImage, &Self::_percent,
                  &Self::_fsmController, &Self::_tooltipPosition, &Self::_animator, &Self::_maxTrigger>();
    // Both pointers are null until they are injected, and OnStart uses the first at once.
    record.Injects<&Self::_blockVertexCountSystem, &Self::_uiCommonTooltipOpener>();
    record.Operations<&Self::HandleOnClick>();
}

namespace {
const RegisterComponent<BlockVertexGaugePresenter> registeredBlockVertexGaugePresenter;
}

}
