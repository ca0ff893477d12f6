/*
 * Feeds widgets that show a period or a duration. The fill works out on each update how much of
 * its period has passed and hands that to its bar and its listeners, while the time span only
 * writes a formatted text when told to.
 */
#include "Framework/Widgets/Timers/TimeWidgets.h"

#include "Base/Interface/Graphics.h"
#include "Base/Time/ClockUtils.h"

namespace Nimb::Framework {

void UIElementTimerFill::StartUpdate(const UtcFromTo& fromTo) {
    _fromTo = fromTo;
    OnUpdate();
}

void UIElementTimerFill::OnUpdate() {
    // An empty period is the mark of a stopped fill.
    if (_fromTo == UtcFromTo()) return;
    const float passed = _fromTo.InverseLerp01(ClockUtils::Now(*_clock));
    // One second into four gives 0.25, or 0.75 when inverse.
    ChangeProgress(_inverse ? 1 - passed : passed);
}

void UIElementTimerFill::ChangeProgress(float progress) {
    _progress = progress;
    if (_progressBar) SetFillAmount(_progressBar.Get(), progress);
    _progressChangeEvent.Invoke(progress);
}

void UIElementTimerFill::Describe(ComponentRecord<UIElementTimerFill>& record) {
    using Self = UIElementTimerFill;
    record.Fields<&Self::_inverse, &Self::_progressBar, &Self::_progressChangeEvent>();
    record.Injects<&Self::_clock>();
}

void UIElementTimeSpan::SetText(TimeSpan duration) { _text->Text = _formatter->Format(duration, _formatStyle); }

void UIElementTimeSpan::Describe(ComponentRecord<UIElementTimeSpan>& record) {
    using Self = UIElementTimeSpan;
    record.Fields<&Self::_text, &Self::_formatStyle>();
    record.Injects<&Self::_formatter>();
}

}
