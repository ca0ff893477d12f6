#pragma once

#include "Features/MapEditor/Editing/Handles/PlayMapInstanceEditHandler.h"

namespace Nimb::Game {

// An arrow before the chosen thing, which shows where its front is.
class MultiPlayInstanceForwardObjectBehaviour : public Object {
public:
    explicit MultiPlayInstanceForwardObjectBehaviour(const PlayMapInstanceEditHandler::Services& services)
        : _services(services) {}

    void CreateDefaultObject(PlayMapInstanceEdited& target);
    void ClearDefaultObject();
    void OnUpdate() const;

private:
    const PlayMapInstanceEditHandler::Services& _services;
    Handle<PlayMapInstanceEdited> _targetInstance;
    Handle<SceneObject> _defaultObject;
};

}
