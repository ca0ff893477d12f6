#pragma once

#include "Engine/Objects/RectTransform.h"
#include "Game/Modes/Fwd.h"

namespace Nimb::Game {

// Makes the parts of the interface that belong to a mode, behind all others.
class ActivityFactory : public Object {
public:
    explicit ActivityFactory(RectTransform& root) : _root(root) {}

    RectTransform& CreateContainer(const std::string& name) const;
    // Over all of the parent.
    SceneObject& Instantiate(const SceneObject& activityTemplate, Container& container, Transform& parent) const;

private:
    Handle<RectTransform> _root;
};

}
