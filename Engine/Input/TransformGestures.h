#pragma once

#include "Engine/Input/Gesture.h"

namespace Nimb::Engine {

// Begins once the fingers have moved far enough, then reports each movement until too few of them are left.
class TransformGesture : public Gesture {
public:
    Event<> TransformStarted;
    Event<> Transformed;
    // Follows every start, also when the gesture was cancelled.
    Event<> TransformCompleted;
    Event<> Cancelled;

protected:
    void OnPressed() override;
    void OnMoved() override;
    void OnReleased() override;
    void OnCancelled() override;
    void Begin();
    void Change();
    void End();

    // Takes in the last movement, and tells whether all since the press are enough to begin.
    virtual bool Measure() = 0;
    virtual void Reset() = 0;
};

// Moves with the centre of its fingers.
class PanGesture : public TransformGesture {
public:
    // Of the last movement, over the ground of the world. Zero when a finger points to the sky.
    Vector3 WorldDisplacement() const;
    // Where its only finger was pressed.
    Vector2 PressScreenPosition() const { return ScreenPosition() - _travelled; }

protected:
    bool Measure() override;
    void Reset() override { _travelled = {}; }

private:
    Vector2 _travelled;
};

// Two fingers that turn around each other.
class RotateGesture : public TransformGesture {
public:
    // In degrees.
    float ScreenTransformThreshold = 9;
    // Of the last movement, in degrees, counter-clockwise.
    float DeltaAngle() const { return _deltaAngle; }

    static void Describe(ComponentRecord<RotateGesture>& record);

protected:
    std::size_t LeastPointers() const override { return 2; }
    bool Measure() override;
    void Reset() override { _deltaAngle = _angle = 0; }

private:
    float _deltaAngle = 0;
    float _angle = 0;
};

// Two fingers that move apart or together, or the wheel of the mouse.
class PinchGesture : public TransformGesture {
public:
    // How many times as far apart, or as near, they have to be.
    float ScreenTransformThreshold = 1.15f;
    // Of the last movement; above 1 they move apart.
    float DeltaScale() const { return _deltaScale; }

    void OnFrame() override;
    void OnScroll(TouchLayer& layer, Vector2 position, float notches) override;
    static void Describe(ComponentRecord<PinchGesture>& record);

protected:
    std::size_t LeastPointers() const override { return 2; }
    void OnPressed() override;
    bool Measure() override;
    void Reset() override { _deltaScale = _scale = 1; }

private:
    void EndScroll();

    float _deltaScale = 1;
    float _scale = 1;
    // Stands for the mouse while its wheel turns.
    Owned<TouchPointer> _wheel;
    // What the wheel asked for and is still to come.
    float _wheelScale = 1;
};

}
