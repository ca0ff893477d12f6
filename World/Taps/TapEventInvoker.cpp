/*
 * Takes screen taps from the gesture provider and passes them on in stages. The ignore flag can
 * drop one, then the interface over the world may claim it, and what remains becomes a ray from
 * the world camera for the dispatcher.
 */
#include "World/Taps/TapEventInvoker.h"

#include "Engine/Input/PointerHandlers.h"
#include "Engine/Interface/GraphicRaycaster.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Rendering/Camera.h"

namespace Nimb::Game {

void TapEventInvoker::OnEnable() {
    // Holding the subscription in _tapped lets OnDisable end it.
    _tapped = _gestureProvider->TapGesture->Tapped.Subscribe([this](Vector2 position) { Tap(position); });
}

void TapEventInvoker::Tap(Vector2 position) const {
    if (_ignoreFlag->IsOn()) return;
    auto* raycaster = _worldUIRoot->GetComponent<GraphicRaycaster>();
    // Without a GraphicRaycaster on the root, the tap goes straight on to the world.
    if (raycaster && WorldUIClickInvoker::Invoke(*raycaster, position)) return;
    _dispatcher->Tap(_worldCamera->ScreenPointToRay({position.x, position.y, 0}));
}

void TapEventInvoker::Describe(ComponentRecord<TapEventInvoker>& record) {
    using Self = TapEventInvoker;
    record.Injects<&Self::_gestureProvider, &Self::_worldCamera, &Self::_worldUIRoot, &Self::_ignoreFlag,
                   &Self::_dispatcher>();
}

bool WorldUIClickInvoker::Invoke(GraphicRaycaster& raycaster, Vector2 position) {
    std::vector<RaycastResult> hits;
    raycaster.Raycast(position, hits);
    if (hits.empty()) return false;
    PointerEventData data;
    data.Position = position;
    data.CurrentRaycast = hits.front();
    PointerEvents::Send(PointerEvents::FindTarget<IPointerClickHandler>(hits.front().Target.Get()),
                        &IPointerClickHandler::OnPointerClick, data);
    return true;
}

}
