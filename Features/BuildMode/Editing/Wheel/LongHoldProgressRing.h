#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Entities/Entity.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Engine/Rendering/Fwd.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Engine {
class CanvasGroup;
class UIImage;
}

namespace Nimb::Game {

class GestureProvider;
class StructureRenderSystem;

// Shows below the finger how long a block is held, and which blocks will be selected at the end.
class LongHoldProgressRing : public Component {
public:
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<LongHoldProgressRing>& record);

private:
    void SetActive(bool isActive);
    void Begin(Entity block);
    void ShowGroup();
    void End();
    void FadeWheel(bool isVisible) const;

    Handle<CanvasGroup> _group;
    Handle<UIImage> _ring;
    // In seconds. Every tap would flash otherwise.
    float _delay = 0.1f;
    GestureProvider* _gestures = nullptr;
    Named<Camera, "UICamera"> _uiCamera;
    const IEditWheelWidgetProvider* _editWheelWidgetProvider = nullptr;
    BlockGroupSystem* _blockGroupSystem = nullptr;
    MagnetOccupancySystem* _magnetOccupancySystem = nullptr;
    CollisionStateSystem* _collisionState = nullptr;
    StructureRenderSystem* _structureRenderSystem = nullptr;
    SignalBus* _signalBus = nullptr;

    // Null while none is held.
    Entity _pressed;
    float _heldFor = 0;
    bool _magnetModified = false;
    Subscription _actionChanges;
    Subscriptions _presses;
};

}
