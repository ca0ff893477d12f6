/*
 * Turns stored values into what widgets show, once per update. Each component reads its clock
 * anew, works out the text or share for that moment and writes it. Until a value has been given,
 * the widget is left as it is.
 */
#include "Framework/Pipeline/Actions/Updaters.h"

#include "Base/Interface/Graphics.h"
#include "Base/Interface/Texts.h"
#include "Base/Time/ClockUtils.h"

namespace Nimb::Framework {

void UIElementUpdateText::Init(UIText& text, const IClock& clock) {
    _text = text;
    _clock = &clock;
}

void UIElementUpdateText::OnUpdate() {
    if (_getText) SetText(_text, _getText(ClockUtils::Now(*_clock)));
}

void UIElementProgressUpdater::Initialize(IProgressBarWidget& bar, const IClock& clock) {
    _bar = bar;
    _clock = &clock;
    // A span from an earlier use must not move the new bar.
    _span.reset();
}

void UIElementProgressUpdater::OnUpdate() {
    if (_span) _bar->SetProgress(_span->InverseLerp01(ClockUtils::Now(*_clock)));
}

void UIElementImageFillAmountUpdater::Initialize(Graphic& graphic, const IClock& clock) {
    _graphic = graphic;
    _clock = &clock;
}

void UIElementImageFillAmountUpdater::SetValue(const UtcFromTo& span, FillInversion inversion) {
    _span = span;
    _inversion = inversion;
}

void UIElementImageFillAmountUpdater::OnUpdate() {
    if (!_span) return;
    const float progress = _span->InverseLerp01(ClockUtils::Now(*_clock));
    // Four seconds into a span of ten the progress is 0.4, and the inverse fill 0.6.
    SetFillAmount(_graphic.Get(), _inversion == FillInversion::Inverse ? 1 - progress : progress);
}

}
