#pragma once

#include <vector>

#include "Base/Interface/UIMeshRender.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Input/PointerHandlers.h"
#include "Engine/Interface/UIImage.h"
#include "Framework/Looks/CustomTweens/GroupTweener.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Game/Hud/Fwd.h"

// What moves in the interface.
namespace Nimb::Game {

// Shakes the sign of a currency that the player lacks.
class UIShakeCurrencyIconBehaviour : public Component {
public:
    void OnStart() override;
    void OnDestroy() override { _signal.Dispose(); }
    static void Describe(ComponentRecord<UIShakeCurrencyIconBehaviour>& record);

private:
    void Shake();
    void StandUpright();

    Handle<SceneObject> Target, TweenPreset;
    UICurrencyType _uiCurrencyType{};
    Optional<SignalBus> _signalBus;
    Owned<Framework::GroupTweener> _tweener;
    Tween _upright;
    Subscription _signal;
};

// Turns a model, until a finger does.
class MeshRenderDragRotateBehaviour : public Component,
                                      public IBeginDragHandler,
                                      public IDragHandler,
                                      public IEndDragHandler {
public:
    void OnStart() override;
    void OnUpdate() override;
    void OnBeginDrag(PointerEventData&) override { _isDragging = true; }
    void OnDrag(PointerEventData& data) override;
    void OnEndDrag(PointerEventData&) override { _isDragging = false; }
    static void Describe(ComponentRecord<MeshRenderDragRotateBehaviour>& record);

private:
    Handle<Base::UIMeshRender> _meshRender;
    // Degrees in a second, and for each unit of the canvas.
    float _rotateSpeed = 0;
    float _dragSpeed = 0.5f;
    Vector2 _dragFactor = Vector2::One;
    bool _isDragging = false;
};

// A needle at the end of a round image.
class ImageRotationByProgress : public Component {
public:
    void OnEnable() override;
    void OnUpdate() override;
    static void Describe(ComponentRecord<ImageRotationByProgress>& record);

private:
    float _rotation = 0;
    float _rotationRange = 360;
    Handle<UIImage> _image;
};

// Tweens that end together.
class TweenCollection {
public:
    static TweenCollection Create() { return {}; }
    friend TweenCollection& operator+(TweenCollection& collection, Tween tween) {
        collection._tweens.push_back(std::move(tween));
        return collection;
    }
    // Each jumps to its end.
    void Kill();

private:
    std::vector<Tween> _tweens;
};

}
