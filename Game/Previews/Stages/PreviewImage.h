#pragma once

#include <vector>

#include "Engine/Input/PointerHandlers.h"
#include "Engine/Objects/SceneObject.h"
#include "Framework/Looks/Pointers/RedispatchPointer.h"
#include "Game/Previews/Stages/PreviewStage.h"

namespace Nimb::Game {

// Flags. What is held does not follow the finger.
enum class ConstraintsRotationFlag { None = 0, X = 1, Y = 2, XY = 3 };
Vector2 Constrain(Vector2 delta, ConstraintsRotationFlag held);

struct IPreviewSelfRotatable {
    virtual ~IPreviewSelfRotatable() = default;
    virtual bool RotatedByDrag() const = 0;
    virtual ConstraintsRotationFlag ConstraintsRotation() const = 0;
    // By as much as a finger has moved, in pixels.
    virtual void ForceMoveCamera(Vector2 delta) = 0;
};

// Shows what stands on a stage of its own, which it makes when it is first used and takes along when it goes. One
// finger turns the view, two zoom it.
class PreviewImage : public Component,
                     public IPreviewSelfRotatable,
                     public Framework::IAllowMultiTouch,
                     public IBeginDragHandler,
                     public IDragHandler,
                     public IEndDragHandler {
public:
    bool RotatedByDrag() const override { return _rotatedByDrag; }
    void SetRotateByDrag(bool value) { _rotatedByDrag = value; }
    ConstraintsRotationFlag ConstraintsRotation() const override { return _constraintsRotation; }
    void ForceMoveCamera(Vector2 delta) override;
    // Before the first use.
    void SetStageTemplate(SceneObject& original) { _stageTemplate = original; }

    void OnBeginDrag(PointerEventData& data) override;
    void OnDrag(PointerEventData& data) override;
    void OnEndDrag(PointerEventData& data) override;

    void OnAwake() override { _lastZoomValue = _startZoomValue; }
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;
    void OnRectangleChanged() override;
    static void Describe(ComponentRecord<PreviewImage>& record);

protected:
    PreviewStage& Stage();
    // Where the stage comes from that an image has unless it is given another one.
    virtual const char* StageAddress() const = 0;
    virtual RenderTexture& SetupStage(PreviewStage& stage, Vector2Int size) { return stage.SetSize(size); }
    // Pixels for each unit of the canvas.
    virtual float ResolutionMultiplier() const { return 1; }
    Vector2Int RenderSize() const;

    bool _rotatedByDrag = true;
    ConstraintsRotationFlag _constraintsRotation = ConstraintsRotationFlag::None;
    Handle<PreviewStage> _stage;
    Handle<SceneObject> _stageTemplate;
    bool _enableZoom = false;
    Vector2 _range{0.25f, 3};
    float _startZoomValue = 1;
    // For each pixel by which the fingers part.
    float _zoomFactor = 0.0025f;
    float _lastZoomValue = 1;
    Container* _container = nullptr;

private:
    void MakeStage();
    void ShowStage();
    void Pinch(const PointerEventData& moved);

    std::vector<Handle<PointerEventData>> _pressedTouches;
    bool _zoomActive = false;
    Vector2Int _shownSize;
};

}
