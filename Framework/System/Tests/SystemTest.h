#pragma once

#include <gmock/gmock.h>

#include <map>

#include "Base/Scenes/EngineApp.h"
#include "Base/Time/Tests/Device.h"
#include "Engine/Frame/Tests/FrameTest.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Records/Json.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// A scene without a window, whose container makes components as a template's copy.
class SystemTest : public DeviceTest {
protected:
    void TearDown() override {
        DeviceTest::TearDown();
        ApplicationState::SetIsQuitting(false);
    }

    // The fields are JSON, in which objects stand by their names.
    template <class T>
    T& Make(const std::string& fields = "{}") {
        SceneObject& original = Templates::Create("made", {&ComponentClass::Of<T>()});
        T& component = *original.GetComponent<T>();
        JsonReader::Read(fields, [&](JsonReader& reader) {
            reader.FindObject = [this](std::string_view name, const auto&) { return objects.at(std::string(name)); };
            component.Class().Fields.Read(reader, &component);
        });
        return Templates::Instantiate(component, nullptr, container);
    }

    std::map<std::string, Object*> objects;
    Container& container = Scenes::Active().GetContainer();
};

}
