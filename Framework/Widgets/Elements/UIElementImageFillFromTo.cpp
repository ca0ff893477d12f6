/*
 * Fills two images and a text according to how far an amount has moved between two values.
 * SetAmount sets the range and shows its start; after that OnLateUpdate applies the present ratios
 * in each frame. A ratio becomes an amount first and then a fill on the scale from minimum to
 * maximum.
 */
#include "Framework/Widgets/Elements/UIElementImageFillFromTo.h"

#include <cmath>

#include "Base/Interface/Texts.h"

namespace Nimb::Framework {

void UIElementImageFillFromTo::OnAwake() {
    const float width = _imageCurrent->Rectangle().Size().x;
    // Without a width there is nothing to make up for.
    if (width > 0) _toCorrectionValue = (_imageTo->Rectangle().Size().x - width) / width * 0.5f;
}

void UIElementImageFillFromTo::SetAmount(int from, int to, int min, int max) {
    _from = from;
    _to = to;
    _min = min;
    _max = max;
    Apply(0, 0);
    SetText(_textTo, max);
}

void UIElementImageFillFromTo::OnLateUpdate() { Apply(_toRatio, _currentRatio); }

void UIElementImageFillFromTo::Apply(float toRatio, float currentRatio) const {
    const float fill = FillAt(toRatio);
    // Empty and full stay exact; corrected, an empty bar would already show 0.05. In between, a
    // correction of 0.05 turns 0.25 into 0.05 + 0.25 * 0.9 = 0.275.
    const bool isBetween = _min < _max && fill > 0 && fill < 1;
    _imageTo->FillAmount = isBetween ? _toCorrectionValue + fill * (1 - 2 * _toCorrectionValue) : fill;
    _imageCurrent->FillAmount = FillAt(currentRatio);
    TrySetText(_textCurrent, static_cast<int>(std::nearbyint(AmountAt(currentRatio))));
}

float UIElementImageFillFromTo::AmountAt(float ratio) const {
    const auto from = static_cast<float>(_from);
    return from + std::clamp(ratio, 0.f, 1.f) * (static_cast<float>(_to) - from);
}

float UIElementImageFillFromTo::FillAt(float ratio) const {
    // Keeps the division below from meeting a zero or negative length.
    if (_min >= _max) return 1;
    const auto min = static_cast<float>(_min);
    return std::clamp((AmountAt(ratio) - min) / (static_cast<float>(_max) - min), 0.f, 1.f);
}

void UIElementImageFillFromTo::Describe(ComponentRecord<UIElementImageFillFromTo>& record) {
    using Self = UIElementImageFillFromTo;
    record.Fields<&Self::_imageTo, &Self::_imageCurrent, &Self::_textTo, &Self::_textCurrent, &Self::_currentRatio,
                  &Self::_toRatio, &Self::_from, &Self::_to, &Self::_min, &Self::_max>();
}

namespace {
const RegisterComponent<UIElementImageFillFromTo> registeredUIElementImageFillFromTo;
}

}
