#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Input/PointerHandlers.h"
#include "Features/MapEditor/Rules/List/UIPlayRuleItem.h"

namespace Nimb::Game {

// A copy of the row that is dragged, under the finger.
class UIPlayRuleDragProxy : public Component, public IDragHandler, public IPointerUpHandler {
public:
    // When the finger is lifted.
    Event<> OnDragEnd;

    // Takes over the press. The row shows where to begin.
    void PickUp(PointerEventData& press, const RectTransform& row, const std::string& text, bool isIncomplete);
    void PutDown() { Owner().SetActive(false); }
    // Null when the finger has gone without being lifted.
    const PointerEventData* Press() const { return _press.Get(); }

    void OnDrag(PointerEventData&) override {}
    void OnPointerUp(PointerEventData&) override { OnDragEnd(); }
    void OnUpdate() override;
    static void Describe(ComponentRecord<UIPlayRuleDragProxy>& record);

private:
    Vector3 PlaceOfFinger() const;

    Handle<UIPlayRuleItem> _actionRowItem;
    Handle<PointerEventData> _press;
    // From the finger.
    Vector3 _relativePosition;
};

}
