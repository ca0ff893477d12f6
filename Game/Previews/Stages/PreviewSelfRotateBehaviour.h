#pragma once

#include "Engine/Tweens/Tween.h"
#include "Game/Previews/Stages/PreviewImage.h"

namespace Nimb::Game {

// Turns the preview on its object slowly while nobody does. After a fling it comes to its own speed again. Two fingers
// zoom, so what they do at the end is no fling.
class PreviewSelfRotateBehaviour : public Component, public IBeginDragHandler, public IEndDragHandler {
public:
    void OnBeginDrag(PointerEventData& data) override;
    void OnEndDrag(PointerEventData& data) override;

    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<PreviewSelfRotateBehaviour>& record);

private:
    // Null when there is nothing to turn.
    IPreviewSelfRotatable* Target();
    void Stop();
    void Blend();

    // That on the same object unless it is given.
    Handle<IPreviewSelfRotatable> _targetPreview;
    bool _rotateOnlyImageRotatedByDrag = true;
    // In pixels of a finger, each second.
    float _rotateVelocity = -6;
    float _blendTime = 1;
    Ease _easeType = Ease::Unset;
    Vector2 _currentVelocity;
    int _fingers = 0;
    bool _isFling = false;
    Tween _tween;
};

}
