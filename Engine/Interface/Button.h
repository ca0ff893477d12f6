#pragma once

#include "Engine/Interface/Selectable.h"
#include "Engine/Objects/EventList.h"

namespace Nimb::Engine {

class Button : public Selectable, public IPointerClickHandler {
public:
    EventList OnClick;

    // As a finger would; does nothing while the button does not react.
    void Click();
    void OnPointerClick(PointerEventData& data) override;
    static void Describe(ComponentRecord<Button>& record);
};

}
