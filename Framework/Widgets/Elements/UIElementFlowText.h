#pragma once

#include "Engine/Interface/UIText.h"
#include "Engine/Tweens/Tween.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

// A line that runs through its window when it is too long for it.
class UIElementFlowText : public Component {
public:
    void StartFromFront(const std::string& text);
    void OnDestroy() override { _flow.Kill(); }
    static void Describe(ComponentRecord<UIElementFlowText>& record);

private:
    void PlaceAtFront();
    void Flow(float duration);

    // Seconds for each unit of the text's width.
    float _moveDurationPerWidth = 0.01f;
    float _firstStartOffset = 0;
    // How far the end of the text runs on.
    float _endOffset = 0;
    bool _loop = true;
    bool _flowOnlyMaskOverflow = true;
    Handle<RectTransform> _maskRect;
    Handle<UIText> _text;
    float _endPos = 0;
    Tween _flow;
};

}
