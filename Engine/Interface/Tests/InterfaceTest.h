/*
 * The common ground of the interface tests: a canvas of known size, helpers that put objects on
 * it, and ways to run frames and read the resulting batches. Objects go in through Add, time
 * passes through Frame, and Batches or ScreenPoint tells what came of it. The canvas is made
 * before the body of any constructor runs, so derived fixtures can build on it in theirs.
 */
#pragma once

#include <gtest/gtest.h>

#include "Engine/Frame/FrameLoop.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/CanvasPicture.h"
#include "Engine/Interface/GraphicRaycaster.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Rendering/Camera.h"

namespace Nimb::Engine {

// A canvas of 400 x 300 units before its own camera.
class InterfaceTest : public testing::Test {
protected:
    InterfaceTest() {
        canvas.Rectangle().SetSize({400, 300});
        canvas.RenderMode = CanvasRenderMode::WorldSpace;
    }
    void TearDown() override { FrameLoop::Shutdown(); }

    template <class T>
    T& Add(const char* name, const Component& parent, Vector2 position = {}, Vector2 size = {100, 100}) {
        // Without a position and size, the object is a square of 100 units at its anchors.
        T& made = SceneObject::Create<T>(name, &parent.GetTransform());
        RectTransform& rectangle = made.Owner().GetRectTransform();
        rectangle.SetSize(size);
        rectangle.SetAnchoredPosition(position);
        return made;
    }
    static void Frame(int count = 1) {
        // A frame lasts 0.02 seconds, so 50 of them make one second.
        for (int i = 0; i < count; ++i) FrameLoop::Run(0.02f);
    }

    // With what is known from the last time.
    const std::vector<CanvasBatch>& Batches() {
        // Callers get the member itself, which the next call rewrites; copy a batch to keep it.
        MakeBatches(canvas, shown, batches);
        return batches;
    }

    // Looks at the canvas so that one pixel is one unit, and lets fingers reach it.
    Camera& AddCamera() {
        Camera& camera = SceneObject::Create<Camera>("camera");
        camera.IsOrthographic = true;
        camera.OrthographicSize = static_cast<float>(camera.PixelHeight()) / 2;
        camera.GetTransform().SetPosition({0, 0, -10});
        canvas.SetWorldCamera(&camera);
        canvas.Owner().AddComponent<GraphicRaycaster>();
        return camera;
    }
    Vector2 ScreenPoint(const Component& target) const {
        // Needs AddCamera first, as the camera is used unchecked. The middle of the rectangle is
        // taken because the pivot may lie elsewhere.
        const RectTransform& rectangle = target.Owner().GetRectTransform();
        const Vector2 center = rectangle.GetRect().Center();
        const Vector3 point =
            canvas.WorldCamera()->WorldToScreenPoint(rectangle.TransformPoint({center.x, center.y, 0}));
        return {point.x, point.y};
    }

    Canvas& canvas = SceneObject::Create<Canvas>("canvas");
    std::vector<ShownGraphic> shown;
    std::vector<CanvasBatch> batches;
};

}
