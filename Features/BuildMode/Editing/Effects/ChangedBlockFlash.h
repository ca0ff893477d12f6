/*
 * Declares a listener that has no public methods besides its constructor: once created, it reacts
 * to the recorder's events by itself.
 */
#pragma once

#include <unordered_map>

#include "Base/Geometry/BlockTransform.h"
#include "Engine/Core/Event.h"
#include "Engine/Entities/Entity.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Game {

class BlockGroupAnimation;

// Shows the player which blocks have come or moved by undo and redo.
class ChangedBlockFlash : public Object {
public:
    ChangedBlockFlash(EntityManager& entities, IBuildCommandRecorder& recorder, BlockGroupAnimation& animation);

private:
    std::unordered_map<Entity, BlockTransform> CollectPoses() const;
    void ShowChanges();

    EntityManager& _entities;
    BlockGroupAnimation& _animation;
    // Overwritten before each undo or redo; between two of them it holds old poses.
    std::unordered_map<Entity, BlockTransform> _before;
    Subscriptions _subscriptions;
};

}
