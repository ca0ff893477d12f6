#pragma once

#include "Base/Geometry/Cell.h"
#include "Base/Types/ObjectStackFlag.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "World/Camera/Boundaries/BoundaryWall.h"

namespace Nimb::Game {

// What happens to a player who pans on beyond the border.
enum class BeyondBorder { IsHeldBack, MeetsNextVillage };

// Keeps the camera in one cell of the world while anybody wants that.
class CellBoundCameraService : public Object, public ICameraBoundary {
public:
    CellBoundCameraService(CameraSystem& cameraSystem, const ICoordTranslator& coordTranslator,
                           VillageTransitionSystemActiveFlag& villageTransitionSystemActiveFlag)
        : _cameraSystem(cameraSystem),
          _coordTranslator(coordTranslator),
          _villageTransitionSystemActiveFlag(villageTransitionSystemActiveFlag) {}
    ~CellBoundCameraService() override { _hooks.Dispose(); }

    // The cell stays that of the first who wants one. The next village takes over just before the wall, so that this
    // only holds back those for whom no village comes up.
    void Set(const FlagOwner& key, const GCell2& cellCoord, BeyondBorder player = BeyondBorder::IsHeldBack);
    void Unset(const FlagOwner& key);

    // Lets pans pass.
    bool Pause = false;
    // A pan was held up.
    Event<> OnBorderAsync;

    // In cells. Positive within it.
    static float CalculateDistance(const CameraState& state, const FCell2& centerCell);
    static CameraBoundaryProperties CalculateBoundaryProperties(const CameraState& state, const FCell2& centerCell);

    void PushBack(CameraState& state) override;
    bool TryAttenuationGestureMove(const CameraState& state, XZ& move) override;

private:
    CameraSystem& _cameraSystem;
    const ICoordTranslator& _coordTranslator;
    VillageTransitionSystemActiveFlag& _villageTransitionSystemActiveFlag;
    ObjectStackFlag<> _objectStackFlag;
    FCell2 _centerCell;
    bool _active = false;
    bool _holdsTransitions = false;
    Subscriptions _hooks;
};

// Keeps it in the cell of a village while it is enabled.
class CellBoundCameraActiveBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<CellBoundCameraActiveBehaviour>& record);

private:
    VillageRecord* _villageRecord = nullptr;
    Optional<CellBoundCameraService> _cellBoundCameraService;
};

}
