#pragma once

#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

// Shows how far an amount has come from one value to another. An animation moves both ratios.
class UIElementImageFillFromTo : public Component {
public:
    void SetAmount(int from, int to, int min, int max);

    void OnAwake() override;
    void OnLateUpdate() override;
    static void Describe(ComponentRecord<UIElementImageFillFromTo>& record);

private:
    float AmountAt(float ratio) const;
    float FillAt(float ratio) const;
    void Apply(float toRatio, float currentRatio) const;

    Handle<SlicedFilledImage> _imageTo;
    Handle<SlicedFilledImage> _imageCurrent;
    Handle<UIText> _textTo;
    Handle<UIText> _textCurrent;
    float _currentRatio = 0;
    float _toRatio = 0;
    // The image behind is a little wider, by this part of the other one at each end.
    float _toCorrectionValue = 0;
    int _from = 0;
    int _to = 5000;
    int _min = 0;
    int _max = 5000;
};

}
