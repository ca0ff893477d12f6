/*
 * Gives input tests a scene of rectangles and one shared record of what happened. A raycaster on
 * the root object finds the boxes below it by screen position, components write their callbacks
 * into a static journal through Note, and a test runs frames by hand and then takes the journal.
 * The journal outlives each test object, so it has to be emptied between tests.
 */
#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Core/EnumNames.h"
#include "Engine/Frame/Application.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Input/EventSystem.h"
#include "Engine/Input/SyntheticInput.h"

namespace Nimb::Engine {

// An object's area on the screen.
struct Box : Component {
    Rect Area;
    int Order = 0;
};

// Finds boxes, as a canvas finds its graphics.
struct BoxRaycaster : Raycaster {
    // Hits are added in the order in which the children are found, not sorted; each carries its
    // box's Order.
    void Raycast(Vector2 position, std::vector<RaycastResult>& hits) override {
        for (Box* box : Owner().GetComponentsInChildren<Box>()) {
            if (box->Area.Contains(position)) hits.push_back({box->Owner(), *this, box->Order, 0});
        }
    }
    Camera* EventCamera() const override { return nullptr; }
};

// A scene with boxes that fingers can touch, and a journal of what their components heard.
class Stage : public testing::Test {
public:
    static void Note(const Component& who, const char* what) { journal += who.Name() + "." + what + " "; }

protected:
    void TearDown() override {
        // Shutdown comes before the clearing, so that notes written while the loop closes do not
        // leak into the next test.
        FrameLoop::Shutdown();
        journal.clear();
    }

    template <class T>
    T& Add(const std::string& name, Rect area, int order = 0, Component* parent = nullptr) {
        Transform& place = parent ? parent->GetTransform() : root.GetTransform();
        SceneObject& object = SceneObject::Create(name, &place);
        Box& box = object.AddComponent<Box>();
        box.Area = area;
        box.Order = order;
        return object.AddComponent<T>();
    }

    static void Frame(float seconds = 0.02f) { FrameLoop::Run(seconds); }
    // Leaves the journal empty, so each call gives what was noted since the last one.
    static std::string TakeJournal() { return std::exchange(journal, {}); }

    SceneObject& root = SceneObject::Create("stage", nullptr, {&ComponentClass::Of<BoxRaycaster>()});

private:
    inline static std::string journal;
};

}
