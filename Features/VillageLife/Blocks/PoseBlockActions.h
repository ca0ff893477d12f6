#pragma once

#include <string>
#include <vector>

#include "Features/VillageLife/Blocks/BlockActionBehaviour.h"

// Blocks that hold a Pipo.
namespace Nimb::Game {

// He climbs it by himself, see PipoCharacterClimbLogic.
class LadderBlockActionBehaviour : public ExitBlockActionBehaviour, public ILadder {
public:
    Transform& StandingPivot() const override { return *_standingPivot; }
    Transform& StandingCheckPoint() const override { return *_standingCheckPoint; }
    const std::string& PipoLadderReachAnimationName() const override { return _pipoLadderReachAnimationName; }

    void OnAction(BlockTouch* touch);
    void Enter(PipoCharacterController& pipo);
    void Exit(PipoCharacterController& pipo);
    void ForceExit(PipoCharacterController& pipo, bool isLocalPlayer) override;

    void OnDestroy() override;
    static void Describe(ComponentRecord<LadderBlockActionBehaviour>& record);

private:
    std::string _pipoLadderMoveAnimationName, _pipoLadderReachAnimationName;
    Handle<Transform> _startPivot, _standingPivot, _standingCheckPoint;
    Handle<PipoCharacterController> _climber;
};

// Puts him into a pose at some place, and back to where he was.
class PipoPoseBaseBlockActionBehaviour : public ExitBlockActionBehaviour {
public:
    void SetPose(PipoCharacterController& pipo, const Transform& pivot);
    static void Return(PipoCharacterController& pipo, Vector3 position, Quaternion rotation);
    static void Describe(ComponentRecord<PipoPoseBaseBlockActionBehaviour>& record);

protected:
    // Null when there is no place for him.
    virtual const Transform* GetPivot(const PipoCharacterController& pipo) const = 0;
    virtual void SetFreezeController(PipoCharacterController& pipo) const = 0;

    Vector3 BeforePosition;
    Quaternion BeforeRotation;

private:
    std::string _pipoAnimationName;
};

class ChairBlockActionBehaviour : public PipoPoseBaseBlockActionBehaviour {
public:
    using PipoOfSeat = Handle<PipoCharacterController>;

    // One for each seat.
    const std::vector<PipoOfSeat>& Users() const { return _users; }
    bool IsSit(std::size_t index) const { return static_cast<bool>(_users[index]); }

    // Sits down, or gets up.
    void OnAction(BlockTouch* touch);
    void Enter(PipoCharacterController& pipo, bool isLocalPlayer);
    void Exit(PipoCharacterController& pipo, bool isLocalPlayer, Vector3 position, Quaternion rotation);
    // Upright, where he sits.
    void ForceExit(PipoCharacterController& pipo, bool isLocalPlayer) override;

    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<ChairBlockActionBehaviour>& record);

protected:
    const Transform* GetPivot(const PipoCharacterController& pipo) const override { return GetNearestPivot(pipo); }
    void SetFreezeController(PipoCharacterController& pipo) const override;

private:
    const Transform* GetNearestPivot(const PipoCharacterController& pipo) const;
    void SetSitUser(const Transform& pivot, PipoCharacterController& pipo);

    std::vector<Handle<Transform>> _pivots;
    bool _isRotatable = false;
    std::vector<PipoOfSeat> _users;
    // The player's own one, who needs help when the chair goes.
    PipoOfSeat _held;
};

// Only says where and how he is held.
class PipoPoseBlockActionBehaviour : public PipoPoseBaseBlockActionBehaviour {
public:
    void ForceExit(PipoCharacterController&, bool) override {}
    static void Describe(ComponentRecord<PipoPoseBlockActionBehaviour>& record);

protected:
    const Transform* GetPivot(const PipoCharacterController&) const override { return _pivot.Get(); }
    void SetFreezeController(PipoCharacterController& pipo) const override;

private:
    Handle<Transform> _pivot;
};

}
