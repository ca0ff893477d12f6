#pragma once

#include "Base/Records/BlockItem.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Core/Observable.h"
#include "Engine/Core/Shapes.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildMode/Blueprints/Fwd.h"

namespace Nimb::Base {
class CameraTranslator;
struct IClock;
}

namespace Nimb::Game {

struct DragRays;
struct IBuildAttractionLogParameterApplier;
struct IStoryPlayer;

// Offers help over the next place in the plan, or beside the block in hand, to players who were near that place with a
// block, and have not found it for a while.
class BlueprintHelpBubbleSpawner : public Component {
public:
    void OnStart() override;
    void OnLateUpdate() override;
    void HandleOnClickBubble();
    static void Describe(ComponentRecord<BlueprintHelpBubbleSpawner>& record);

private:
    enum class Answer { None, Refused };

    void ResetState(Answer answer);
    void HandleOnStepProceed();
    void HandleOnDragBegin(const std::shared_ptr<Subject<DragRays>>& rays);
    void HandleBlockDrag(const Ray& ray);
    Vector3 Target() const;
    void PlaceBubble();

    Handle<SceneObject> _bubble;
    // The sign over the next place, and where the wheel around a block in hand leaves room for it.
    Handle<RectTransform> _sign, _roomInWheel;
    // In metres, and in seconds.
    float _distanceTolerance = 6;
    int _minRaiseDelay = 40, _refuseRaiseDelay = 20;
    const IStructureRootProvider* _structureRootProvider = nullptr;
    BuildTutorialProgress* _progress = nullptr;
    const BuildModeFlagCollection* _flags = nullptr;
    const IClock* _clock = nullptr;
    EditWheelWidgetEventBus* _eventBus = nullptr;
    const CameraTranslator* _cameraTranslator = nullptr;
    Optional<IStoryPlayer> _storyPlayer;
    Optional<IBuildAttractionLogParameterApplier> _buildAttractionLogParameterApplier;
    Vector2 _signHome;
    // What the plan wanted when the player last got on.
    std::vector<BlockNode> _blocksToPlace;
    Answer _answer = Answer::None;
    // Unset while the player has not been near the place.
    std::optional<UtcTime> _helpSpawnTime;
    Subscriptions _subscriptions;
    Subscription _drag;
};

}
