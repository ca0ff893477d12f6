#pragma once

#include "Base/Types/Amounts.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildingCatalog/Fwd.h"
#include "Features/CreatorStudio/Fwd.h"

namespace Nimb::Game {

// Says over a locked plot what opens it. It lies in the picture of the stage, and goes with its plot.
class EmptyAttractionListLockBubblePresenter : public Component {
public:
    void LoadContents(Level level, const Transform& plot, const Camera& stageCamera);
    void LoadContents(const CreatorGradeInfo& creatorGradeInfo, const Transform& plot, const Camera& stageCamera);
    void OnLateUpdate() override;
    static void Describe(ComponentRecord<EmptyAttractionListLockBubblePresenter>& record);

private:
    void Attach(const Transform& plot, const Camera& stageCamera);

    Handle<UIElementBuildRequirementPresenter> _requirement;
    Handle<const Transform> _attachTarget;
    Handle<const Camera> _stageCamera;
};

}
