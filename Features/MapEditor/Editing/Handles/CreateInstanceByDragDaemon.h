#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Features/MapEditor/Editing/Fwd.h"

namespace Nimb::Game {

class MoveInstanceHandle;
struct BeginDragStockSignal;

// Places a new thing where the finger leads it that has dragged it out of the palette.
class CreateInstanceByDragDaemon : public Component {
public:
    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<CreateInstanceByDragDaemon>& record);

private:
    void HandleBeginDrag(const BeginDragStockSignal& signal);

    Handle<MoveInstanceHandle> _moveHandle;
    PlayMapInstanceCollection* _instances = nullptr;
    SignalBus* _signalBus = nullptr;
    Subscription _begin, _currentDrag;
};

}
