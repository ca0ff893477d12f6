#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Interface/Fwd.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Framework {
class SimpleFSMController;
class UICommonTooltipOpener;
}

namespace Nimb::Game {

// Warns players whose building can hold only a few more blocks.
class BlockVertexGaugePresenter : public Component {
public:
    void OnStart() override;
    void HandleOnClick();
    static void Describe(ComponentRecord<BlockVertexGaugePresenter>& record);

private:
    void HandleOnBlockVertexCountChanged(int current, int max);

    // In seconds.
    float _progressDelay = 0.3f;
    // Of all that it may hold.
    float _showThreshold = 0.8f;
    Handle<SlicedFilledImage> _progressImage;
    Handle<UIText> _percent;
    Handle<Framework::SimpleFSMController> _fsmController;
    Handle<RectTransform> _tooltipPosition;
    Handle<Animator> _animator;
    // When the building is full.
    std::string _maxTrigger = "VertexMax";
    BlockVertexCountSystem* _blockVertexCountSystem = nullptr;
    Framework::UICommonTooltipOpener* _uiCommonTooltipOpener = nullptr;
    Subscription _counts;
};

}
