#pragma once

#include "Base/Records/BuildingBlueprint.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Features/BuildMode/Blueprints/Fwd.h"

namespace Nimb::Framework {
class UIContentsLoaderBlockMesh;
class UIFollowWorldPositionBehaviour;
}

namespace Nimb::Game {

class UIDragGuidePresenter;

// A hand carries the first block to its place, again and again, until the player has put one down.
class UIFirstStepDragGuidePresenter : public Component {
public:
    // Ends when the hand has begun, if it is needed.
    Task<> RunAsync();
    static void Describe(ComponentRecord<UIFirstStepDragGuidePresenter>& record);

private:
    bool IsPlayersTurn() const;
    // Who goes on with a building knows how to do it.
    bool CheckFirstStepCondition() const;
    void SetGuideUI();
    void HandleOnAfterBlockMove();

    Handle<UIDragGuidePresenter> _dragGuide;
    Handle<Framework::UIContentsLoaderBlockMesh> _uiFirstBlockMesh;
    Handle<Transform> _fromUIPos;
    Handle<Framework::UIFollowWorldPositionBehaviour> _toWorldPos;
    SignalBus* _signalBus = nullptr;
    const BuildTutorialProgress* _buildTutorialProgress = nullptr;
    const IStructureRootProvider* _rootProvider = nullptr;
    const BuildingBlueprint* _buildingBlueprint = nullptr;
    const CollisionStateSystem* _collisionStateSystem = nullptr;
    Named<bool, "UseFirstStepDragGuide"> _useGuide;
    Subscription _moves;
};

}
