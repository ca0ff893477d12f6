/*
 * Turns the start and the end of a drag into the play events DragBegin and DragEnd, both raised
 * the same way.
 */
#pragma once

#include "Base/Types/PlayEventType.h"
#include "Engine/Input/PointerHandlers.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Dialogues/Fwd.h"

namespace Nimb::Framework {
class GlobalEventBus;
}

namespace Nimb::Game {

// Lets guides know that the player drags this.
class UIPlayEventInvokeBehaviour : public Component, public IBeginDragHandler, public IEndDragHandler {
public:
    void OnBeginDrag(PointerEventData&) override { Raise(PlayEventType::DragBegin); }
    void OnEndDrag(PointerEventData&) override { Raise(PlayEventType::DragEnd); }
    static void Describe(ComponentRecord<UIPlayEventInvokeBehaviour>& record);

private:
    void Raise(PlayEventType eventType);

    std::string _eventArg;
    // Must be injected before the first drag, as Raise uses it without waiting.
    Framework::GlobalEventBus* _globalEventBus = nullptr;
};

}
