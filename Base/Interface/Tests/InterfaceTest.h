/*
 * Sets the stage for tests of the interface. The canvas is made with the fixture, Add puts an
 * object with a component and a sized rectangle below a given parent, and Fill sets a component's
 * recorded fields from JSON. After a test the application counts as not quitting again, whatever
 * the test did to that state.
 */
#pragma once

#include <map>

#include "Base/Scenes/EngineApp.h"
#include "Engine/Frame/Tests/FrameTest.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Records/Json.h"

namespace Nimb::Base {

// A canvas of 400 x 300 units in the world, its middle at the origin.
class InterfaceTest : public FrameTest {
protected:
    InterfaceTest() {
        canvas.RenderMode = CanvasRenderMode::WorldSpace;
        canvas.Rectangle().SetSize({400, 300});
        canvas.Rectangle().SetPosition(Vector3::Zero);
    }
    void TearDown() override {
        FrameTest::TearDown();
        ApplicationState::SetIsQuitting(false);
    }

    template <class T>
    T& Add(const char* name, const Component& parent, Vector2 position = {}, Vector2 size = {100, 100}) {
        // The parent is set at creation, so the size and the anchored position below already count
        // within it.
        T& made = SceneObject::Create<T>(name, &parent.GetTransform());
        RectTransform& rectangle = made.Owner().GetRectTransform();
        rectangle.SetSize(size);
        rectangle.SetAnchoredPosition(position);
        return made;
    }
    // The fields are JSON, in which objects stand by their names.
    template <class T>
    static void Fill(T& component, const std::string& fields, const std::map<std::string, Object*>& objects = {}) {
        JsonReader::Read(fields, [&](JsonReader& reader) {
            // A name missing from the map makes at throw std::out_of_range instead of yielding
            // null.
            reader.FindObject = [&](std::string_view path, const auto&) { return objects.at(std::string(path)); };
            component.Class().Fields.Read(reader, &component);
        });
    }

    Canvas& canvas = SceneObject::Create<Canvas>("canvas");
};

}
