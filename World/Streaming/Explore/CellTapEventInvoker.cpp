/*
 * Passes a tap on the screen to the first taker: the world UI, then the cell under the finger,
 * then the empty space. The subscription made in OnEnable brings the taps in.
 */
#include "World/Streaming/Explore/CellTapEventInvoker.h"

#include "Engine/Interface/GraphicRaycaster.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Rendering/Camera.h"
#include "World/Streaming/Explore/SphericalDistortion.h"
#include "World/Taps/TapHandlerChain.h"

namespace Nimb::Game {

void CellTapEventInvoker::OnEnable() {
    _tapped = _gestureProvider->TapGesture->Tapped.Subscribe([this](Vector2 position) { Tap(position); });
}

void CellTapEventInvoker::Tap(Vector2 position) const {
    auto* raycaster = _worldUIRoot->GetComponent<GraphicRaycaster>();
    // Markers lie over the globe, so a tap they take must not reach the cell behind them. Without
    // a raycaster this step is skipped.
    if (raycaster && WorldUIClickInvoker::Invoke(*raycaster, position)) return;
    const Ray ray = _worldCamera->ScreenPointToRay({position.x, position.y, 0});
    if (const std::optional<FCell2> cell = SphericalDistortionHelper::Raycast(*_distortion, ray)) {
        _cells->Invoke(*cell);
    } else {
        // The ray missed the globe, so there is no cell to name and the handlers get the ray
        // itself.
        _emptySpace->Invoke(ray);
    }
}

void CellTapEventInvoker::Describe(ComponentRecord<CellTapEventInvoker>& record) {
    using Self = CellTapEventInvoker;
    record.Injects<&Self::_gestureProvider, &Self::_worldCamera, &Self::_worldUIRoot, &Self::_distortion, &Self::_cells,
                   &Self::_emptySpace>();
}

}
