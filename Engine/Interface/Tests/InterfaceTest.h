#pragma once

#include <gtest/gtest.h>

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/GraphicRaycaster.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/FrameLoop.h"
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
        T& made = SceneObject::Create<T>(name, &parent.GetTransform());
        RectTransform& rectangle = made.Owner().GetRectTransform();
        rectangle.SetSize(size);
        rectangle.SetAnchoredPosition(position);
        return made;
    }
    static void Frame() { FrameLoop::Run(0.1f); }

    Canvas& canvas = SceneObject::Create<Canvas>("canvas");
};

}
