/*
 * Reports presses on the interface layer to the event bus. Two counts of what is open are kept
 * from the start until the component is destroyed, while presses are heard only as long as it is
 * enabled. What opens or closes while it is disabled is therefore still counted.
 */
#include "Framework/Looks/Pointers/UILayerPressSensor.h"

#include <algorithm>

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Framework {

TouchLayer* FindInterfaceLayer() {
    for (const Handle<TouchLayer>& layer : TouchManager::Instance().Layers()) {
        // A window of the device may still be open from the scene before, and lies in front.
        const bool isInterface = dynamic_cast<InterfaceTouchLayer*>(layer.Get()) != nullptr;
        if (isInterface && &layer->Owner().GetScene() == &Scenes::Active()) return layer.Get();
    }
    return nullptr;
}

void UILayerPressSensor::OnStart() {
    // Nothing searches again later: if no layer is found here, presses go unreported.
    if (!_UILayer) _UILayer = FindInterfaceLayer();
    GlobalEventBus& bus = *_globalEventBus;
    _counting +=
        bus.OnPlayEvent.Subscribe([this](PlayEventType eventType, const auto&) { HandleOnPlayEvent(eventType); });
    _counting += bus.OnPopupOpen.Subscribe([this](SceneObject&) { ++_openPopupCount; });
    _counting += bus.OnPopupCloseAll.Subscribe([this] { _openPopupCount = 0; });
    _counting += bus.OnTouchGuideOpen.Subscribe([this] { ++_openTouchGuideCount; });
    _counting += bus.OnTouchGuideClose.Subscribe([this] { --_openTouchGuideCount; });
}

// With three popups open, closing all sets the count to 0, and the three events that follow leave
// it at 0 instead of taking it to -3. A negative count would hide the next popups that open.
void UILayerPressSensor::HandleOnPlayEvent(PlayEventType eventType) {
    // Those that were all closed at once end later, one by one.
    if (eventType == PlayEventType::PopupClosed) _openPopupCount = std::max(_openPopupCount - 1, 0);
}

void UILayerPressSensor::OnEnable() {
    _pressed = TouchManager::Instance().PointersPressed.Subscribe(
        [this](const TouchPointers& pressed) { HandleOnPressed(pressed); });
}

void UILayerPressSensor::HandleOnPressed(const TouchPointers& pressed) const {
    const auto isOnLayer = [this](const TouchPointer* pointer) { return pointer->PressLayer == _UILayer; };
    // One new finger on the layer is enough, and the bus then gets the whole batch, with the
    // fingers that landed elsewhere.
    if (!_UILayer || !_UILayer->IsEnabled() || std::ranges::none_of(pressed, isOnLayer)) return;
    _globalEventBus->OnPressUILayer(_openTouchGuideCount > 0 || _openPopupCount > 0, pressed);
}

void UILayerPressSensor::Describe(ComponentRecord<UILayerPressSensor>& record) {
    using Self = UILayerPressSensor;
    record.Fields<&Self::_UILayer>();
    record.Injects<&Self::_globalEventBus>();
}

namespace {
const RegisterComponent<UILayerPressSensor> registeredUILayerPressSensor;
const RegisterMainScenePart registeredPresses(
    "UILayerPresses", [](Container&) {},
    [](Scene& scene) {
        InstantiateComponent2<UILayerPressSensor>(scene.GetContainer(), SceneObject::Create("UILayerPressSensor"));
    });
}

}
