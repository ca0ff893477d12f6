/*
 * Sets up a stage on which tests build interface objects by name and fill their components from
 * JSON. Add makes an object on the canvas and enters it in a table of names. Make looks names up
 * in that table through Fill and Find, so whatever the JSON mentions must have been added before.
 * New components get their fields first, then their injected members, and awake after that.
 */
#pragma once

#include <map>

#include "Base/Scenes/EngineApp.h"
#include "Engine/Frame/Tests/FrameTest.h"
#include "Engine/Injection/Container.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Records/Json.h"
#include "Engine/Tweens/Tween.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {

// A canvas of 400 x 300 units in the world, and a place behind it where components get their fields before they awake.
class LooksTest : public FrameTest {
protected:
    LooksTest() {
        canvas.RenderMode = CanvasRenderMode::WorldSpace;
        canvas.Rectangle().SetSize({400, 300});
        canvas.Rectangle().SetPosition(Vector3::Zero);
        // Under an inactive parent a new component does not awake until Make moves it to the
        // canvas.
        backstage.SetActive(false);
    }
    void TearDown() override {
        // Tweens end before the objects they move are cleared away by the base class.
        Tweens::KillAll();
        FrameTest::TearDown();
        ApplicationState::SetIsQuitting(false);
    }

    template <class T>
    T& Add(const std::string& name, Vector2 size = {100, 100}) {
        // Starts with a RectTransform, as the size needs one. GetOrAddComponent then finds it when
        // T is RectTransform itself, instead of adding a second.
        SceneObject& object = SceneObject::Create(name, &canvas.GetTransform(), {&ComponentClass::Of<RectTransform>()});
        object.GetRectTransform().SetSize(size);
        T& made = object.GetOrAddComponent<T>();
        // A name used again points to the newer object from then on.
        objects[name] = &made;
        return made;
    }
    SceneObject& AddObject(const std::string& name) { return Add<RectTransform>(name).Owner(); }
    // The fields are JSON, in which objects stand by their names.
    template <class T>
    T& Make(const std::string& fields, SceneObject* on = nullptr) {
        SceneObject& object = on ? *on : AddObject(TypeName<T>());
        // An object that is already on the canvas also goes backstage for this, and comes back
        // below.
        object.GetTransform().SetParent(&backstage.GetTransform());
        T& made = object.AddComponent<T>();
        Fill(made, fields);
        made.Class().Inject(made, container);
        object.GetTransform().SetParent(&canvas.GetTransform());
        return made;
    }
    void Fill(Component& component, const std::string& fields) {
        JsonReader::Read(fields, [&](JsonReader& reader) {
            reader.FindObject = [this](std::string_view path, const WantedObject& wanted) {
                // An unknown name throws std::out_of_range here, so a typing error ends the test
                // rather than leaving a field empty.
                return Find(*objects.at(std::string(path)), wanted);
            };
            // Casting to void* gives the start of the whole object, which may differ from the
            // address of its Component part.
            component.Class().Fields.Read(reader, dynamic_cast<void*>(&component));
        });
    }

    // The object itself, or what fits on its scene object.
    static Object* Find(Object& named, const WantedObject& wanted) {
        auto* component = dynamic_cast<Component*>(&named);
        if (wanted.Fits(named) || !component) return &named;
        for (Component* other : component->Owner().Components()) {
            if (wanted.Fits(*other)) return other;
        }
        return &component->Owner();
    }

    Canvas& canvas = SceneObject::Create<Canvas>("canvas");
    SceneObject& backstage = SceneObject::Create("backstage", nullptr, {&ComponentClass::Of<RectTransform>()});
    Container container;
    // Owns nothing, and entries stay when their object is destroyed.
    std::map<std::string, Object*> objects;
};

}
