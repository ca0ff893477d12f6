#pragma once

#include "Engine/Core/Curve.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/EngineObject.h"
#include "Features/PipoControl/Things/SpecialBlocks.h"
#include "Features/PipoControl/Triggers/BlockEvent.h"
#include "Features/VillageLife/Fwd.h"
#include "World/Meshes/BlockMarkers.h"

namespace Nimb::Base {
struct TemplateBlockId;
}

namespace Nimb::Game {

class BlockComponentIdentifier;

// What a block does. Its template connects the operations with the triggers that notice a Pipo.
class BlockActionBehaviour : public Component, public IBlockComponentIdentifier {
public:
    // The same on the devices of all players.
    const TemplateBlockId& BlockId() const;

    void OnStart() override;

private:
    Handle<Game::BlockComponentIdentifier> _blockComponentIdentifier;
};

// Holds a Pipo until it lets him go, or he jumps.
class ExitBlockActionBehaviour : public BlockActionBehaviour, public IBlockExitTriggerBehaviour {
public:
    void OnForceExit(PipoCharacterController& pipo) override { ForceExit(pipo, false); }
    // May come twice.
    virtual void ForceExit(PipoCharacterController& pipo, bool isLocalPlayer) = 0;

protected:
    // Hears when the player's own Pipo is forced to leave.
    void Hold(PipoCharacterController& pipo);
    void LetGo(PipoCharacterController& pipo);

private:
    void HandleForceExit(PipoCharacterController& pipo);
};

class AnimationCurveBlockActionSO : public Asset {
public:
    float Evaluate(float time) const { return _animationCurve.Evaluate(time); }
    static void Describe(Record<AnimationCurveBlockActionSO>& record);

private:
    Curve _animationCurve;
};

}
