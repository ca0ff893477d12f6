#pragma once

#include "Engine/Input/PointerHandlers.h"
#include "Engine/Objects/Component.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {

// Turns a list that goes sideways by one item with each swipe. All of its cells have the same width, and its own
// snapping is off.
class ScrollRectCustomSnapBehaviour : public Component, public IBeginDragHandler, public IEndDragHandler {
public:
    // Once the list shows its items.
    void Init();
    int GetSnapNearestItemIndex() const;
    // Jumps next to a distant item, and rolls the last step.
    void SetSnapTarget(int index);

    static float ContentLocalPosToIndex(float localPos, float itemSize, float padding, int indexOffset) {
        return static_cast<float>(indexOffset) - localPos / (itemSize + padding);
    }
    static float IndexToContentLocalPos(float index, float itemSize, float padding, int indexOffset) {
        return -(itemSize + padding) * (index - static_cast<float>(indexOffset));
    }

    void OnBeginDrag(PointerEventData&) override;
    void OnEndDrag(PointerEventData&) override;
    void OnAwake() override;
    void OnLateUpdate() override;
    static void Describe(ComponentRecord<ScrollRectCustomSnapBehaviour>& record);

private:
    // In items. What lies between two of them is a fraction.
    float CurrentIndex() const;
    void SetCurrentIndex(float index);
    // Where the first shown item stands, from the beginning of the view.
    float FirstItemPosition() const;
    void JumpTo(int index);

    // Above 1, slower swipes turn the page as well.
    float _velocitySnapThresholdMultiplier = 1;
    // In seconds.
    float _smoothDampRate = 0.3f;
    Handle<ScrollRect> _scrollRect;
    Handle<ListView> _listView;
    float _smoothDampedIndex = 0;
    float _smoothDampVel = 0;
    float _dragBeginIndex = 0;
    bool _isDragging = false;
    int _targetIndex = 0;
};

}
