/*
 * Makes an empty container for each mode below one shared root, and puts copies of activity
 * templates into a given parent, stretched over it.
 */
#include "Game/Modes/ActivityFactory.h"

#include "Engine/Objects/Layers.h"
#include "Engine/Objects/Templates.h"

namespace Nimb::Game {

RectTransform& ActivityFactory::CreateContainer(const std::string& name) const {
    auto& made = SceneObject::Create<RectTransform>("Activity: " + name, _root.Get());
    made.Owner().Layer = InterfaceLayer;
    made.Expand();
    return made;
}

SceneObject& ActivityFactory::Instantiate(const SceneObject& activityTemplate, Container& container,
                                          Transform& parent) const {
    SceneObject& activity = Templates::Instantiate(activityTemplate, &parent, container);
    // Whatever scale the template was saved with, the copy starts at one.
    activity.GetTransform().SetLocalScale(Vector3::One);
    // A template with a plain transform keeps its own extent.
    if (auto* rectangle = dynamic_cast<RectTransform*>(&activity.GetTransform())) rectangle->Expand();
    return activity;
}

}
