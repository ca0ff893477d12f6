#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Core/Rotation.h"
#include "Features/VillageLife/Blocks/BlockActionBehaviour.h"
#include "World/StreetLife/Trains/TrainRailData.h"

namespace Nimb::Game {

struct TrainSpeed {
    // In metres per second.
    float MaxForwardSpeed = 0;
    // The share of what it lacks of that speed, made up in a second.
    float Acceleration = 0;
    // The share of the turn to its way, made up in a metre.
    float RotationSpeed = 0;
    // Where it waits, as a share of the rail. 0 is the middle.
    float StopRangeOffset = 0;

    static void Describe(Record<TrainSpeed>& record);
};

struct MemoryTransform {
    Vector3 Position;
    Quaternion Rotation;

    Vector3 Forward() const { return Rotation * Vector3::Forward; }
    template <class Wire>
    void Exchange(Wire& wire) {
        wire(Position, Rotation);
    }
};

// Runs along the rails of the village, with all carriages that stood behind it at the start. Waits where another train
// is in its way.
class TrainBlockActionBehaviour : public BlockActionBehaviour, public IBlockInject, public INonCullingRenderable {
public:
    const Game::NodeData& NodeData() const { return _nodeData; }
    const MemoryTransform& CurTransform() const { return _curTransform; }
    // As it is on another player's device.
    void SetData(const MemoryTransform& curTransform, const Game::NodeData& nodeData);

    void OnStart() override;
    void OnEnable() override;
    void OnFixedUpdate() override;
    void OnDisable() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<TrainBlockActionBehaviour>& record);

private:
    void Initialize();
    void OnReset();
    void OnNewRails();
    void UnRegister();
    void CloneSpeedDataCarriage(const TrainSpeed& speed);
    TrainBlockActionBehaviour* FindCarriage() const;

    void Tick(float deltaTime);
    bool CanMove() const;
    // How much of its rail lies behind it.
    float TravelledShare() const;
    void AdvanceWhenDue();
    void MoveOn(float deltaTime);
    void ApplyTransform() const;

    // Only heads drive.
    bool _isHead = false;
    TrainSpeed _trainSpeed;
    Game::NodeData _nodeData;
    Handle<TrainBlockActionBehaviour> _carriage;
    MemoryTransform _curTransform, _backupTransform;
    float _velocity = 0;
    bool _isInit = false, _isConnected = false, _isRegistered = false;
    Optional<TrainRailData> _trainRailData;
    Handle<TrainRailData> _rails;
};

}
