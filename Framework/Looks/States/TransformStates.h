/*
 * Declares the looks that consist of a place, a size or a scale, and the components that apply
 * them. A row struct holds the values for one state, and the machine built on it finds that row by
 * its index in StateDefs. The machines override Animate as well as Show, since the inherited
 * Animate would skip the tween and show the row at once.
 */
#pragma once

#include "Engine/Objects/RectTransform.h"
#include "Engine/Records/ValueForms.h"
#include "Framework/Looks/States/SimpleFSM.h"

// State machines of where things stand and how large they are.
namespace Nimb::Framework {

struct RectangleState {
    // The rectangle to copy from; the one that changes is _target of TargetFSM. It is read when
    // the state is applied, so a rectangle moved since then is copied from its new place the next
    // time.
    Handle<RectTransform> Target;
    static void Describe(Record<RectangleState>& record);
};
struct PositionState {
    Vector2 Position;
    static void Describe(Record<PositionState>& record);
};
struct SizeState {
    Vector2 SizeDelta;
    static void Describe(Record<SizeState>& record);
};
struct ScaleState {
    Vector2 Scale;
    static void Describe(Record<ScaleState>& record);
};

// Puts the target where another rectangle is.
class SimpleFSMCopyRectTransform : public TargetFSM<RectangleState, RectTransform> {
    void Show(const StateDef& row) override;
    void Animate(const StateDef& row, float duration, Ease ease) override;
};

class SimpleFSMLocalPosition : public TargetFSM<PositionState, Transform> {
    void Show(const StateDef& row) override;
    void Animate(const StateDef& row, float duration, Ease ease) override;
};

// Touches the size delta alone and leaves pivot, anchors and position as they are.
class SimpleFSMRectTransform : public TargetFSM<SizeState, RectTransform> {
    void Show(const StateDef& row) override;
    void Animate(const StateDef& row, float duration, Ease ease) override;
};

class SimpleFSMTransformLocalScale : public TargetFSM<ScaleState, Transform> {
    void Show(const StateDef& row) override;
    void Animate(const StateDef& row, float duration, Ease ease) override;
};

}
