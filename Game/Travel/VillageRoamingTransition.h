#pragma once

#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Game/Travel/Fwd.h"

// Leads from village to village as the camera moves over the land.
namespace Nimb::Game {

struct VillageRoamingTransitionState {
    // The nearest cell.
    FCell2 CameraContainingCoord;
    // In cells: -0.5 in its middle, 0 at its border.
    float BoundaryDistanceFromCamera = 0;
    // Stays the same until the camera has clearly left it.
    FCell2 CurrentFocusedCoord;
};

namespace VillageRoamingTransitionStateCalculator {

void Recalculate(VillageRoamingTransitionState& state, const XZ& rootPosition);

}

// Starts the mode for the village on a cell.
class VillageRoamingTransitionService : public Object {
public:
    VillageRoamingTransitionService(const ICoordTranslator& coords, const IIslandAddressProvider& island,
                                    const VillageRecord& ownVillage, IVillageRoamingStartService& starts,
                                    ISoundPlayer& sounds, const GameModeManager& modes)
        : _coords(coords), _island(island), _ownVillage(ownVillage), _starts(starts), _sounds(sounds), _modes(modes) {}

    Task<> ExecuteTransitionAsync(FCell2 cell);

private:
    const ICoordTranslator& _coords;
    const IIslandAddressProvider& _island;
    const VillageRecord& _ownVillage;
    IVillageRoamingStartService& _starts;
    ISoundPlayer& _sounds;
    const GameModeManager& _modes;
};

class VillageRoamingTransitionSystem : public Component {
public:
    // The camera has been moved by something else: its village has its mode already.
    void ForceUpdateTransitionStateWithoutTransition();

    void OnAwake() override;
    void OnEnable() override { ForceUpdateTransitionStateWithoutTransition(); }
    void OnUpdate() override;
    static void Describe(ComponentRecord<VillageRoamingTransitionSystem>& record);

private:
    // False when the camera has not moved.
    bool Refresh();

    const CameraArm* _cameraArm = nullptr;
    VillageRoamingTransitionState* _state = nullptr;
    VillageRoamingTransitionService* _service = nullptr;
    VillageTransitionSystemActiveFlag* _activeFlag = nullptr;
    XZ _lastRootPosition;
};

// While it is enabled, the camera leads nowhere.
class VillageRoamingTransitionDisableBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<VillageRoamingTransitionDisableBehaviour>& record);

private:
    VillageTransitionSystemActiveFlag* _activeFlag = nullptr;
};

}
