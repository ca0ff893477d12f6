#pragma once

#include "Engine/Injection/Argument.h"
#include "Features/BuildMode/Editing/Dragging/SteadyPoint.h"
#include "Features/BuildMode/Editing/Fwd.h"
#include "Features/BuildMode/Editing/Session/IBuildCommandRecorder.h"
#include "Features/BuildMode/Structures/BlockGroup.h"

namespace Nimb::Framework {
struct IAlert;
}

namespace Nimb::Game {

struct DragRays;
struct IPlannedPlaces;

// Does to the selected group what the player's fingers say. Each of these is one step to undo.
class BlockManipulator : public Object {
public:
    // The four ways in which groups find their places.
    struct Finders {
        BuildingPlacementFinderSystem& Building;
        BuildingPackagePlacementFinderSystem& BuildingPackage;
        DecoPlacementFinderSystem& Deco;
        DecoPackagePlacementFinderSystem& DecoPackage;

        IPlacementFinder& For(const BlockGroup& group) const;
        // For a single block that is not there yet.
        IPlacementFinder& For(bool isBuildingPart) const;
    };

    BlockManipulator(const Finders& finders, BlockSelection& selection, BuildModeModel& model,
                     IBuildCommandRecorder& recorder, const BlockPropertyGetter& getter, const IRaycaster& raycaster,
                     const IBuildArea& buildArea, BlockTransformSystem& transforms, MagnetOccupancySystem& magnets,
                     SpaceOccupancySystem& space, CollisionStateSystem& collisionState, IAlert& alert,
                     EditWheelWidgetEventBus& wheelEvents, const IEditWheelWidgetProvider& wheels,
                     Optional<IPlannedPlaces> plannedPlaces, SignalBus& signalBus);

    // After each change of the structure or of what is selected.
    void Recalculate();

    // A drag: the group follows the rays from magnet to magnet.
    void StartMove();
    void MoveAlong(const DragRays& rays);
    void EndMove();
    // The block is taken back by other hands.
    void CancelMove();

    // In quarter turns.
    void Rotate(int direction);
    void Remove();

    // Whether a block of a kind could be put where the player points.
    bool CanAttach(BlockKey key, bool isBuildingPart, const DragRays& rays) const;

    // After the magnets and spaces are known again.
    Event<> OnRecalculated;

private:
    void ListenTo(EditWheelWidgetEventBus& wheelEvents);
    void HandleSelection(const BlockGroup::Pointer& selected);
    std::optional<BlockTransform> FindPlannedPlace(const DragRays& rays) const;
    // Calls for each place along the ray until one takes the block. Parts of the shell hide what lies behind them.
    template <class ToBlock, class ToGround>
    bool FindPlace(const Ray& ray, SteadyPoint& steady, ToBlock toBlock, ToGround toGround) const;

    const Finders& _finders;
    BlockSelection& _selection;
    BuildModeModel& _model;
    IBuildCommandRecorder& _recorder;
    const BlockPropertyGetter& _getter;
    const IRaycaster& _raycaster;
    const IBuildArea& _buildArea;
    BlockTransformSystem& _transforms;
    MagnetOccupancySystem& _magnets;
    SpaceOccupancySystem& _space;
    CollisionStateSystem& _collisionState;
    IAlert& _alert;
    const IEditWheelWidgetProvider& _wheels;
    const Optional<IPlannedPlaces> _plannedPlaces;
    SignalBus& _signalBus;
    IPlacementFinder* _placementFinder = nullptr;
    SteadyPoint _steadyPoint;
    std::optional<BuildRecordToken> _moveRecordToken;
    Subscriptions _subscriptions;
    Subscription _move;
};

}
