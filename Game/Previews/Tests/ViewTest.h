/*
 * Lets a test write a view as template text and get the wanted component back, either as the
 * original or as a copy instantiated with the container of the active scene.
 */
#pragma once

#include "Base/Scenes/EngineApp.h"
#include "Engine/Assets/TemplateReader.h"
#include "Engine/Frame/Tests/FrameTest.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// Makes single views, from texts like those in the files of screens.
class ViewTest : public FrameTest {
protected:
    void TearDown() override {
        FrameTest::TearDown();
        ApplicationState::SetIsQuitting(false);
        // Expected messages have to be taken by the test itself, or they fail it here.
        EXPECT_EQ("", TakeLog());
    }
    template <class T>
    static T& MakeOriginal(std::string_view text) {
        // Every asset lookup gives null, so the text cannot refer to assets.
        SceneObject& original =
            ReadTemplate("View", text, [](std::string_view, const WantedObject&) { return nullptr; });
        return *original.GetComponent<T>();
    }
    template <class T>
    T& Make(std::string_view text) {
        return Templates::Instantiate(MakeOriginal<T>(text), nullptr, container);
    }
    Container& container = Scenes::Active().GetContainer();
};

}
