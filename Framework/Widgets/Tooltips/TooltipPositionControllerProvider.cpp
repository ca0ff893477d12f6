/*
 * Hands out one shared controller: the first call loads its template and puts a copy under the
 * root, and later calls get it without waiting.
 */
#include "Framework/Widgets/Tooltips/TooltipPositionControllerProvider.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Widgets/Tooltips/UITooltipPositionControlBehaviour.h"

namespace Nimb::Framework {

Task<UITooltipPositionControlBehaviour*> TooltipPositionControllerProvider::GetAsync() {
    if (_controller) co_return _controller.Get();
    const auto* original = co_await AssetCatalog::Instance().LoadAsync<SceneObject>("UITooltipPositionControl");
    // The provider or its root may have gone during the load, and then there is no place for a
    // copy.
    if (!IsAlive() || !_root) throw OperationCancelledException();
    // Two may have waited for the first one.
    if (!_controller) {
        SceneObject& made = Templates::Instantiate(*original, _root.Get(), _root->Owner().GetScene().GetContainer());
        _controller = made.GetComponent<UITooltipPositionControlBehaviour>();
    }
    co_return &*_controller;
}

}
