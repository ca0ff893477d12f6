/*
 * Dresses and places a finger that acts out a drag. Whatever hangs under the anchor is what it
 * carries, so both preview methods empty the anchor before they fill it, while SetPath gives the
 * position constraint its two ends.
 */
#include "Game/Previews/Widgets/UIDragGuidePresenter.h"

#include "Base/Scenes/SceneObjects.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Objects/Templates.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIDragGuidePresenter> registeredUIDragGuidePresenter;
}

void UIDragGuidePresenter::InstantiateDragPreview(const SceneObject* original) {
    DestroyAllChildren(*_dragPreviewAnchor);
    if (original) Templates::Instantiate(*original, _dragPreviewAnchor.Get());
}

void UIDragGuidePresenter::MoveDragPreview(Transform& target) {
    // It may be what the finger carries already.
    target.SetParent(nullptr, Keep::WorldPlace);
    DestroyAllChildren(*_dragPreviewAnchor);
    target.SetParent(_dragPreviewAnchor.Get(), Keep::WorldPlace);
    // The new parent left the target where it was in the world, so this step is what brings it to
    // the anchor. It does not touch rotation or scale.
    target.SetLocalPosition(Vector3::Zero);
}

void UIDragGuidePresenter::SetPath(Transform& from, Transform& to) {
    // Its animations move it along by these weights.
    _positionConstraint->SetSource(0, from, 1);
    // With weights of 1 and 0 the finger starts out at the first place.
    _positionConstraint->SetSource(1, to, 0);
}

void UIDragGuidePresenter::Describe(ComponentRecord<UIDragGuidePresenter>& record) {
    using Self = UIDragGuidePresenter;
    record.Fields<&Self::Animator, &Self::_dragPreviewAnchor, &Self::_positionConstraint>();
}

}
