#pragma once

#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Features/LiveOps/Events/Steps/EventStepScale.h"
#include "Features/LiveOps/Events/Steps/UIEventStepCellPresenter.h"

namespace Nimb::Game {

// What the missions need, which all count the same.
EventStepScale ScaleOf(const std::vector<ForwardOrderEventMissionItem>& items);

// A step that wants a certain amount. Side by side, the halves of their ways are one bar.
class UIEventBubbleProgressCellPresenter : public UIEventStepCellPresenter {
public:
    void LoadContents(const ForwardOrderEventMissionItem& item, const EventStepScale& scale, int index,
                      const TextKey& amountFormat);
    virtual void SetProgressBar(float amount);
    static void Describe(ComponentRecord<UIEventBubbleProgressCellPresenter>& record);

protected:
    // Where on this step's way the amount is, in the world.
    float FindPlaceX(float amount) const;
    bool IsInRange(float amount) const { return _scale.Find(amount) == _index; }
    std::string ToText(int amount) const;

private:
    Handle<SlicedFilledImage> _leftBar, _rightBar;
    // Lies over the middle once the step is reached.
    Handle<RectTransform> _centerDot;
    // For the first one, those between, and the last one.
    Handle<Framework::SimpleFSMController> _positionFSMController;
    Handle<UIText> _requiredAmountText;
    const TextRepo* _textRepo = nullptr;

    EventStepScale _scale;
    int _index = 0;
    TextKey _amountFormat;
};

}
