/*
 * Keeps a bubble over a locked plot. Either form of LoadContents fills in the requirement, a level
 * or a creator grade, and then attaches the bubble to its plot and camera. From then on each late
 * update projects the plot into the picture and moves the bubble there, until the plot is gone.
 */
#include "Features/CreatorStudio/Plots/EmptyAttractionListLockBubblePresenter.h"

#include "Base/Numbers/Vectors.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Camera.h"
#include "Features/BuildingCatalog/List/UIElementBuildRequirementPresenter.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<EmptyAttractionListLockBubblePresenter> registeredEmptyAttractionListLockBubblePresenter;
}

void EmptyAttractionListLockBubblePresenter::LoadContents(Level level, const Transform& plot,
                                                          const Camera& stageCamera) {
    _requirement->LoadContents(level);
    Attach(plot, stageCamera);
}

void EmptyAttractionListLockBubblePresenter::LoadContents(const CreatorGradeInfo& creatorGradeInfo,
                                                          const Transform& plot, const Camera& stageCamera) {
    _requirement->LoadContents(creatorGradeInfo);
    Attach(plot, stageCamera);
}

void EmptyAttractionListLockBubblePresenter::Attach(const Transform& plot, const Camera& stageCamera) {
    // The target is set before the bubble is turned on, because an update without a target would
    // destroy it.
    _attachTarget = plot;
    _stageCamera = stageCamera;
    _requirement->Owner().SetActive(true);
    Owner().SetActive(true);
}

// Runs after the ordinary updates, so the bubble follows where the plot and camera have moved in
// the same frame.
void EmptyAttractionListLockBubblePresenter::OnLateUpdate() {
    // Other plots have taken the place of these.
    if (!_attachTarget) return Destroy(&Owner());
    // The size is read each time, so the bubble stays in place when the picture is resized.
    const Vector2 picture = GetTransform().Parent()->Owner().GetRectTransform().Size();
    const Vector2 place = XY(_stageCamera->WorldToViewportPoint(_attachTarget->Position()));
    // The viewport runs from 0 to 1 across the picture. A place of (0.5, 0.25) in a picture of 400
    // by 200 gives (200, 50).
    Owner().GetRectTransform().SetAnchoredPosition(place * picture);
}

void EmptyAttractionListLockBubblePresenter::Describe(ComponentRecord<EmptyAttractionListLockBubblePresenter>& record) {
    record.Fields<&EmptyAttractionListLockBubblePresenter::_requirement>();
}

}
