/*
 * Slides the bar's fill to each new ratio in a tenth of a second, and ends both the tween and the
 * wait for a skip when the panel is destroyed.
 */
#include "Features/PipoControl/Taxi/UIDroneTaxiDriveProgressPanel.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIDroneTaxiDriveProgressPanel> registeredUIDroneTaxiDriveProgressPanel;
}

void UIDroneTaxiDriveProgressPanel::SetProgressTween(float nextRatio) {
    constexpr float seconds = 0.1f;
    // The next ratio may come before the last tween is through, and two tweens would then write
    // the same fill.
    _filling.Kill();
    SlicedFilledImage& bar = *_fullProgressBar;
    _filling = TweenValue<float>([&bar] { return bar.FillAmount; }, [&bar](float fill) { bar.FillAmount = fill; },
                                 nextRatio, seconds);
    _filling.SetEase(Ease::Linear).SetTarget(bar);
}

void UIDroneTaxiDriveProgressPanel::OnDestroy() {
    _filling.Kill();
    _skip.TrySetCancelled();
}

void UIDroneTaxiDriveProgressPanel::Describe(ComponentRecord<UIDroneTaxiDriveProgressPanel>& record) {
    using Self = UIDroneTaxiDriveProgressPanel;
    record.Fields<&Self::_fullProgressBar>();
    record.Operations<&Self::HandleOnClickSkip>();
}

}
