#pragma once

#include <map>

#include "Base/Scenes/EngineApp.h"
#include "Engine/Frame/Tests/FrameTest.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/Json.h"

namespace Nimb::Base {

// Has a scene without a window, and a place behind it where components get their fields before they awake.
class SceneTest : public FrameTest {
protected:
    SceneTest() { backstage.SetActive(false); }
    void TearDown() override {
        FrameTest::TearDown();
        ApplicationState::SetIsQuitting(false);
    }

    // The fields are JSON, in which objects stand by their names.
    template <class T>
    T& Make(const std::string& fields, const char* name = "made") {
        T& component = SceneObject::Create<T>(name, &backstage.GetTransform());
        JsonReader::Read(fields, [&](JsonReader& reader) {
            reader.FindObject = [this](std::string_view path, const auto&) { return objects.at(std::string(path)); };
            component.Class().Fields.Read(reader, &component);
        });
        component.GetTransform().SetParent(nullptr);
        return component;
    }
    SceneObject& Add(const std::string& name, Transform* parent = nullptr) {
        SceneObject& object = SceneObject::Create(name, parent);
        objects[name] = &object;
        return object;
    }
    static void Frame(float seconds = 0.1f) { FrameLoop::Run(seconds); }

    SceneObject& backstage = SceneObject::Create("backstage");
    std::map<std::string, Object*> objects;
};

}
