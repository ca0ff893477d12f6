#pragma once

#include "Engine/Animation/PositionConstraint.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// A finger that shows how something is dragged from one place to another.
class UIDragGuidePresenter : public Component {
public:
    // Knows the triggers "DragBegin", "DragEnd", "Complete" and "Abort".
    Handle<Engine::Animator> Animator;

    // What the finger carries: a copy, or the object itself. Either takes the place of what it carried before. Null is
    // nothing.
    void InstantiateDragPreview(const SceneObject* original);
    void MoveDragPreview(Transform& target);
    // The finger stays between the two, also when they move.
    void SetPath(Transform& from, Transform& to);

    static void Describe(ComponentRecord<UIDragGuidePresenter>& record);

private:
    Handle<Transform> _dragPreviewAnchor;
    Handle<PositionConstraint> _positionConstraint;
};

}
