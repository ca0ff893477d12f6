#pragma once

#include "World/Land/Resizable/ResizableObject.h"

// These move with the edges of the footprint, or show only for some sizes.
namespace Nimb::Game {

// Keeps its distance to a corner, to the middle of a side or to the centre.
class ResizableAnchoredObject : public Component, public IResizableObject {
public:
    // From left to right, the near row first.
    enum class AnchorPosition {
        BackwardLeft,
        Backward,
        BackwardRight,
        Left,
        Center,
        Right,
        ForwardLeft,
        Forward,
        ForwardRight
    };

    void Resize(const UChunk2& size) override;
    // Takes the distance from where the object stands now, as on a footprint of one chunk.
    void RecordCurrentPosition();

    static void Describe(ComponentRecord<ResizableAnchoredObject>& record);

private:
    Vector3 AnchorPoint(const UChunk2& size) const;

    AnchorPosition _anchor = AnchorPosition::BackwardLeft;
    Vector3 _delta;
};

// Runs along one side.
class ResizableBoundaryObject : public Component, public IResizableObject {
public:
    enum class AnchorPosition { Right, Forward, Left, Back };
    enum class StretchAxis { X, Y, Z };

    void Resize(const UChunk2& size) override;

    static void Describe(ComponentRecord<ResizableBoundaryObject>& record);

private:
    Vector3 StretchedScale(const UChunk2& size) const;

    AnchorPosition _anchor = AnchorPosition::Left;
    Vector3 _delta;
    float _scaleMultiplier = 1;
    // What the object leaves free at both ends, in chunks.
    float _stretchMargin = 0;
    StretchAxis _stretchAxis = StretchAxis::Z;
};

// Shows while the shorter side is within the range.
class ResizableSizeRestrictedObject : public Component, public IResizableObject {
public:
    void Resize(const UChunk2& size) override;

    static void Describe(ComponentRecord<ResizableSizeRestrictedObject>& record);

private:
    Vector2Int _showRange{1, 8};
};

}
