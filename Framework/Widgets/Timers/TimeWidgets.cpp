#include "Framework/Widgets/Timers/TimeWidgets.h"

#include "Base/Interface/Graphics.h"
#include "Base/Time/ClockUtils.h"

namespace Nimb::Framework {

void UIElementTimerFill::StartUpdate(const UtcFromTo& fromTo) {
    _fromTo = fromTo;
    OnUpdate();
}

void UIElementTimerFill::OnUpdate() {
    if (_fromTo == UtcFromTo()) return;
    const float passed = _fromTo.InverseLerp01(ClockUtils::Now(*_clock));
    ChangeProgress(_inverse ? 1 - passed : passed);
}

void UIElementTimerFill::ChangeProgress(float progress) {
    _progress = progress;
    if (_progressBar) SetFillAmount(_progressBar.Get(), progress);
    _progressChangeEvent.Invoke(progress);
}

void UIElementTimerFill::Describe(ComponentRecord<UIElementTimerFill>& record) {
    record.Field<&UIElementTimerFill::_inverse>();
    record.Field<&UIElementTimerFill::_progressBar>();
    record.Field<&UIElementTimerFill::_progressChangeEvent>();
    record.Inject(&UIElementTimerFill::_clock);
}

void UIElementTimeSpan::SetText(TimeSpan duration) { _text->Text = _formatter->Format(duration, _formatStyle); }

void UIElementTimeSpan::Describe(ComponentRecord<UIElementTimeSpan>& record) {
    record.Field<&UIElementTimeSpan::_text>();
    record.Field<&UIElementTimeSpan::_formatStyle>();
    record.Inject(&UIElementTimeSpan::_formatter);
}

}
