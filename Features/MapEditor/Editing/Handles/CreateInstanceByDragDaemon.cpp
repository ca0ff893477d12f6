/*
 * Turns a drag out of the palette into a new thing that follows the finger. The signal creates the
 * instance, the move handle receives it through a second signal, and the drag's own events then
 * drive the handle until it ends.
 */
#include "Features/MapEditor/Editing/Handles/CreateInstanceByDragDaemon.h"

#include "Engine/Injection/SignalBus.h"
#include "Engine/Input/PointerEventData.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/Camera.h"
#include "Features/MapEditor/Editing/Handles/MoveInstanceHandle.h"
#include "Features/MapEditor/Editing/Things/PlayMapInstanceCollection.h"
#include "Features/MapEditor/Editing/Things/PlayMapInstanceEdited.h"
#include "Features/MapEditor/Rules/EditorSignals.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"

namespace Nimb::Game {

void CreateInstanceByDragDaemon::OnStart() {
    _begin = _signalBus->Subscribe<BeginDragStockSignal>([this](const auto& signal) { HandleBeginDrag(signal); });
}

// Both subscriptions capture this component, so neither may outlast it.
void CreateInstanceByDragDaemon::OnDestroy() {
    _begin.Dispose();
    _currentDrag.Dispose();
}

void CreateInstanceByDragDaemon::HandleBeginDrag(const BeginDragStockSignal& signal) {
    PlayMapInstanceEdited* instance = _instances->CreateInstance(*signal.Stock);
    // The collection may return none. Then nothing is announced or followed.
    if (!instance) return;
    // The screen gives it to the handle, which the finger moves from now on.
    _signalBus->Fire(CreateInstanceSignal{instance});
    // Serves two of the drag's three callbacks, so the place is applied whichever of them closes
    // the drag.
    const auto end = [this](const auto&...) { _moveHandle->ApplyTransform(); };
    const auto follow = [this](PointerEventData* data) {
        const Vector3 place = data->PressCamera()->ScreenToWorldPoint({data->Position.x, data->Position.y, 0});
        _moveHandle->SetHandleAndMoveTarget({place.x, place.y});
    };
    // Subscribed after the signal above, because the handle ignores every move while it has no
    // target.
    _currentDrag = signal.Drag->Subscribe({follow, end, end});
}

void CreateInstanceByDragDaemon::Describe(ComponentRecord<CreateInstanceByDragDaemon>& record) {
    using Self = CreateInstanceByDragDaemon;
    record.Fields<&Self::_moveHandle>();
    record.Injects<&Self::_instances, &Self::_signalBus>();
}

namespace {
const RegisterComponent<CreateInstanceByDragDaemon> registeredCreateInstanceByDragDaemon;
}

}
