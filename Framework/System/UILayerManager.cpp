/*
 * Keeps one rectangle for each interface layer, creating a canvas under the root when a layer
 * without one is asked for. A layer set beforehand is returned as it is and gets no canvas here.
 */
#include "Framework/System/UILayerManager.h"

#include <array>

#include "Engine/Core/EnumNames.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/GraphicRaycaster.h"
#include "Engine/Objects/Layers.h"

namespace Nimb::Framework {

UILayerManager::UILayerManager(RectTransform& root) : _root(root) {}

// Can be const although it may add a layer, because the map lies behind a pointer.
RectTransform& UILayerManager::operator[](UILayerType layerType) const {
    if (const auto layer = _layers->find(layerType); layer != _layers->end()) return *layer->second;
    RectTransform& created = Create(layerType);
    SetLayer(layerType, created);
    return created;
}

void UILayerManager::SetLayer(UILayerType layerType, RectTransform& root) const { (*_layers)[layerType] = root; }

RectTransform& UILayerManager::Create(UILayerType layerType) const {
    // Looked up first, so an invalid layer throws before an object has been created.
    const int sortingOrder = GetSortingOrder(layerType);
    auto& canvas = SceneObject::Create<Canvas>("Layer: " + EnumName(layerType), _root.Get());
    canvas.Owner().AddComponent<GraphicRaycaster>();
    canvas.Owner().Layer = InterfaceLayer;
    canvas.OverrideSorting = true;
    canvas.SortingOrder = sortingOrder;
    canvas.Rectangle().Expand();
    return canvas.Rectangle();
}

int UILayerManager::GetSortingOrder(UILayerType layerType) {
    // Indexed by the enumerator's position: ItemToast is number 6 and gets 78. A new enumerator
    // needs its entry at the same place.
    static constexpr std::array orders{25, 30, 50, 58, 59, 60, 78, 79, 80, 90, 99, 100, 150, 10, 11, 500, 1, 2};
    const auto index = static_cast<std::size_t>(layerType);
    if (index >= orders.size()) throw ArgumentOutOfRangeException("layerType");
    return orders[index];
}

}
