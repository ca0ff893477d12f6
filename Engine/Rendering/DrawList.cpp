/*
 * Orders a camera's draw items and hands them to the graphics device. Sort puts them in drawing
 * order and finds the border between opaque and transparent ones, and DrawRange draws one side of
 * it. Sort therefore has to run after the last Add and before either of these passes. Shadows are
 * drawn from the whole list and don't depend on the border.
 */
#include "Engine/Rendering/DrawList.h"

#include <algorithm>

namespace Nimb::Engine {

namespace {

DrawCall CallOf(const DrawItem& item) {
    DrawCall call;
    call.Mesh = item.Mesh;
    call.SubMesh = item.SubMesh;
    call.Material = item.Material;
    call.Properties = item.Properties;
    call.LocalToWorld = item.LocalToWorld;
    call.Instances = item.Instances;
    call.ReceiveShadows = item.ReceiveShadows;
    return call;
}

bool CastsShadow(const DrawItem& item) {
    return item.Shadows != ShadowCastingMode::Off && item.Material->RenderQueue() <= LastOpaqueQueue;
}

}

void DrawList::Add(const DrawItem& item) { _items.push_back(item); }

void DrawList::Sort() {
    // Items that tie in queue, sorting order and distance keep the order in which they were added.
    std::ranges::stable_sort(_items, [](const DrawItem& left, const DrawItem& right) {
        const int leftQueue = left.Material->RenderQueue();
        const int rightQueue = right.Material->RenderQueue();
        if (leftQueue != rightQueue) return leftQueue < rightQueue;
        if (left.SortingOrder != right.SortingOrder) return left.SortingOrder < right.SortingOrder;
        // Near opaque items can hide farther ones from the depth test early, while blending needs
        // the farthest first.
        return leftQueue <= LastOpaqueQueue ? left.Distance < right.Distance : left.Distance > right.Distance;
    });
    const auto isOpaque = [](const DrawItem& item) { return item.Material->RenderQueue() <= LastOpaqueQueue; };
    // The queue is the first sort key, so a binary search finds the border.
    _firstTransparent = static_cast<std::size_t>(std::ranges::partition_point(_items, isOpaque) - _items.begin());
}

void DrawList::DrawRange(std::size_t begin, std::size_t end) const {
    for (std::size_t i = begin; i < end; ++i) {
        if (_items[i].Shadows != ShadowCastingMode::ShadowsOnly) GraphicsDevice::Current().Draw(CallOf(_items[i]));
    }
}

bool DrawList::HasShadows() const { return std::ranges::any_of(_items, CastsShadow); }

void DrawList::DrawShadows() const {
    for (const DrawItem& item : _items) {
        if (!CastsShadow(item)) continue;
        DrawCall call = CallOf(item);
        call.Purpose = DrawPurpose::Shadow;
        GraphicsDevice::Current().Draw(call);
    }
}

std::deque<FrameDraw>& FrameDraws() {
    static std::deque<FrameDraw> draws;
    return draws;
}

}
