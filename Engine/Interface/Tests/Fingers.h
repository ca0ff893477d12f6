#pragma once

#include <string>

#include <gtest/gtest.h>

#include "Engine/Input/SyntheticInput.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Rendering/Camera.h"

// Operates screens as players do: by what they read.
namespace Nimb::Engine::Fingers {

// The frontmost text that is shown. Null when there is none.
inline UIText* Find(const std::string& shown) {
    UIText* found = nullptr;
    for (const Canvas* canvas : Canvas::Roots()) {
        for (UIText* text : canvas->Owner().GetComponentsInChildren<UIText>()) {
            if (text->Text == shown) found = text;
        }
    }
    return found;
}

inline Vector2 PlaceOf(const UIText& text) {
    const Vector2 center = text.Rectangle().GetRect().Center();
    const Vector3 world = text.GetTransform().TransformPoint({center.x, center.y, 0});
    // What lies directly on the screen has none.
    const Camera* camera = text.Canvas()->WorldCamera();
    const Vector3 point = camera ? camera->WorldToScreenPoint(world) : world;
    return {point.x, point.y};
}

// Heard of in the next frame.
inline void Tap(const std::string& shown) {
    const UIText* text = Find(shown);
    ASSERT_TRUE(text) << shown;
    SyntheticInput::Tap(PlaceOf(*text));
}

}
