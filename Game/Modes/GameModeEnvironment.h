#pragma once

#include "Data/Tables/Cameras/GameModeTable.h"
#include "Engine/Objects/ObjectContext.h"
#include "Engine/Objects/SceneObject.h"
#include "Game/Modes/Fwd.h"

namespace Nimb::Game {

// One run of a mode: its row, its services, and its place in the interface. All of it goes at the end of the frame in
// which nobody holds the environment any more, whether it was started or not.
struct GameModeEnvironment {
    GameModeEnvironment(Data::GameModeConfig config, ObjectContext& context)
        : GameModeConfig(std::move(config)), _context(context) {}
    GameModeEnvironment(const GameModeEnvironment&) = delete;
    GameModeEnvironment& operator=(const GameModeEnvironment&) = delete;
    ~GameModeEnvironment() {
        if (_context) Destroy(&_context->Owner());
    }

    const Data::GameModeConfig GameModeConfig;

    const Data::GameModeKey& GameModeKey() const { return GameModeConfig.Key; }
    Container& DiContainer() const { return _context->GetContainer(); }
    ObjectContext& Context() const { return *_context; }
    Transform& ActivityContainer() const { return _context->GetTransform(); }
    // Null until it is there.
    SceneObject* GetActivity() const {
        return _context && ActivityContainer().ChildCount() > 0 ? &ActivityContainer().GetChild(0).Owner() : nullptr;
    }
    std::string ToString() const { return GameModeKey().ToString(); }

private:
    Handle<ObjectContext> _context;
};
using GameModeEnvironmentPointer = std::shared_ptr<GameModeEnvironment>;

}
