#pragma once

#include <optional>

#include "Base/Geometry/BlockPlacement.h"
#include "Engine/Core/Shapes.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildMode/Blueprints/Fwd.h"

namespace Nimb::Base {
class CameraTranslator;
}

namespace Nimb::Framework {
class CameraDistanceCurve;
}

namespace Nimb::Game {

class CameraOwnership;
class HiddenBlockChecker;
class SelectedTutorialBlockProvider;

// Points to the next place in the plan while that is outside the view. A tap leads there.
class UIBuildTutorialGuideDirection : public Component {
public:
    void OnLateUpdate() override;
    void OnClickArrow();
    static void Describe(ComponentRecord<UIBuildTutorialGuideDirection>& record);

private:
    std::optional<BlockNode> FindTarget() const;
    Vector3 PlaceOf(const BlockNode& block) const;
    void PlaceArrow(Vector2 target) const;

    Handle<Transform> _directionArrow, _directionArrowRotator;
    // The target is to be seen in the first one, and the arrow stays on the edge of the second.
    Handle<RectTransform> _visibleArea, _focusedArea;
    float _tweenDuration = 0.4f;
    Handle<Framework::CameraDistanceCurve> _distanceByArea;
    const IBuildArea* _buildArea = nullptr;
    const SelectedTutorialBlockProvider* _selectedBlock = nullptr;
    const IStructureRootProvider* _structureRootProvider = nullptr;
    const BuildModeFlagCollection* _flagCollection = nullptr;
    HiddenBlockChecker* _hiddenBlockChecker = nullptr;
    const CameraTranslator* _cameraTranslator = nullptr;
    CameraOwnership* _cameraOwnership = nullptr;
};

}
