/*
 * Declares the components that turn touches of a character into the events of a block: entering a
 * volume, colliding, standing on it, or pressing the button. The character's controller finds them
 * through small interfaces, so it need not know the concrete classes, and calls them on the
 * block's object. The base class holds what they share, the owner who is left alone and the cool
 * time. The events themselves are filled from the block's template through Describe.
 */
#pragma once

#include <optional>

#include "Base/Types/PlayerKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Physics/Contacts.h"
#include "Engine/Tasks/Cancellation.h"
#include "Features/PipoControl/Things/VillageInteraction.h"
#include "Features/PipoControl/Triggers/BlockActionCoolTime.h"
#include "Features/PipoControl/Triggers/CollisionTriggerParams.h"
#include "World/Meshes/BlockMarkers.h"

// What lets blocks notice a Pipo. Each kind has operations for this device's own, and others that end in "Sync" for
// those of other players.
namespace Nimb::Game {

// The character's controller looks for this on the object of the collider. An implementation that
// is also a component is passed over while it is disabled.
struct IPipoAreaTriggerBehaviour {
    virtual ~IPipoAreaTriggerBehaviour() = default;
    virtual void OnEnter(PipoCharacterController& pipo) = 0;
    virtual void OnExit(PipoCharacterController& pipo) = 0;
    virtual void OnEnterSync(PipoCharacterController& pipo) = 0;
    virtual void OnExitSync(PipoCharacterController& pipo) = 0;
};

// The version for other players has no parameters, since the place of the hit is not sent.
struct IPipoCollisionTriggerBehaviour {
    virtual ~IPipoCollisionTriggerBehaviour() = default;
    virtual void OnCollision(const CollisionParams& params, PipoCharacterController& controller) = 0;
    virtual void OnCollisionSync(PipoCharacterController& controller) = 0;
};

// When a character changes from one such ground to another, the old one gets its exit before the
// new one gets its enter.
struct IPipoGroundTriggerBehaviour {
    virtual ~IPipoGroundTriggerBehaviour() = default;
    virtual void OnEnter(PipoCharacterController& pipo) = 0;
    virtual void OnExit(PipoCharacterController& pipo) = 0;
    virtual void OnEnterSync(PipoCharacterController& pipo) = 0;
    virtual void OnExitSync(PipoCharacterController& pipo) = 0;
};

// Keeps the owner and the cool time for the triggers below. It only offers them: a derived class
// has to ask for both itself.
class PipoBlockTriggerBehaviour : public Component {
public:
    // The player who looks like this block. It does nothing to him.
    std::optional<Mid> OwnerMid;

    static void Describe(ComponentRecord<PipoBlockTriggerBehaviour>& record);

protected:
    // False as well when no owner is set.
    bool IsOwner(const PipoCharacterController& pipo) const;

    // While this is off, the cool time below holds nothing back.
    bool _useCoolTime = false;
    BlockActionCoolTime _blockActionCoolTime;
};

// Notices who comes into its volume.
class PipoAreaTriggerBehaviour : public PipoBlockTriggerBehaviour, public IPipoAreaTriggerBehaviour {
public:
    // Whether the rest is counted from the entry or from the exit.
    enum class CoolTimeStartType { Enter, Exit };

    void OnEnter(PipoCharacterController& pipo) override;
    void OnExit(PipoCharacterController& pipo) override;
    void OnEnterSync(PipoCharacterController& pipo) override;
    void OnExitSync(PipoCharacterController& pipo) override;

    // Otherwise a forced exit could still be waiting for a trigger that is gone.
    void OnDestroy() override { _leaving.Cancel(); }
    static void Describe(ComponentRecord<PipoAreaTriggerBehaviour>& record);

private:
    // Sends him out after a while, even if he stays.
    Task<> ExitLaterAsync(Handle<PipoCharacterController> pipo, CancellationToken token);
    // Takes the moment that is being reported, and starts the rest only if that is the one chosen
    // in _coolTimeStartType.
    bool PassCoolTimeSync(CoolTimeStartType now);

    CoolTimeStartType _coolTimeStartType = CoolTimeStartType::Enter;
    // Applies the cool time to other players' touches too. Without _useCoolTime it has no effect.
    bool _useCoolTimeSync = false;
    bool _useForceExitAfterDelay = false;
    // Read only when _useForceExitAfterDelay is set.
    float _forceExitAfterDelayTime = 0;
    BlockEvent _onEnterTrigger, _onExitTrigger;
    // The first is true from an accepted entry until the exit. The second is true from a forced
    // exit until the next entry, and swallows the real exit in between.
    bool _isEnter = false, _autoExited = false;
    // Belongs to the forced exit that is waiting, and is replaced whenever that is called off.
    CancellationSource _leaving;
};

// Notices who runs into it, or into whom it runs.
class PipoCollisionTriggerBehaviour : public PipoBlockTriggerBehaviour, public IPipoCollisionTriggerBehaviour {
public:
    // Seen from the block: Top means that the character is on the side its up direction points to.
    enum class HitDirectionType { Every = 0, Top = 1, Side = 2, Bottom = 3 };

    void OnCollision(const CollisionParams& params, PipoCharacterController& controller) override;
    void OnCollisionSync(PipoCharacterController& controller) override;

    void OnStart() override;
    static void Describe(ComponentRecord<PipoCollisionTriggerBehaviour>& record);

private:
    bool IsHitFrom(Vector3 normal) const;
    void HandleCollision(const Collision& collision);

    HitDirectionType _hitDirectionType = HitDirectionType::Every;
    // Read once in OnStart, so a later change does nothing.
    bool _isSelfMoving = false;
    // Both run for an accepted hit, the plain one first. The second hands over
    // CollisionTriggerParams, and is left out if the first has destroyed the block.
    BlockEvent _onHitTrigger, _onHitTriggerDetail;
};

// Tells of whatever runs into its object.
class CollisionCallbackReceiver : public Component, public ICollisionListener {
public:
    // The collision trigger subscribes to this when its block moves by itself.
    Event<const Collision&> OnCollisionEnterEvent;

    void OnCollisionEnter(const Collision& collision) override { OnCollisionEnterEvent(collision); }
};

// Notices who stands on it.
class PipoGroundTriggerBehaviour : public PipoBlockTriggerBehaviour, public IPipoGroundTriggerBehaviour {
public:
    // Without the flag the answer is yes for any tilt. With it, a block on a wall ignores enters
    // and exits alike, also those of other players.
    bool CheckCondition() const { return !_ignoreWhenAttachedToWall || !IsAttachedToWall(); }
    bool IsAttachedToWall() const;

    void OnEnter(PipoCharacterController& pipo) override;
    void OnExit(PipoCharacterController& pipo) override;
    void OnEnterSync(PipoCharacterController& pipo) override;
    void OnExitSync(PipoCharacterController& pipo) override;
    static void Describe(ComponentRecord<PipoGroundTriggerBehaviour>& record);

private:
    bool _ignoreWhenAttachedToWall = false;
    BlockEvent _onEnterTrigger, _onExitTrigger;
};

// Lets the player use it by the button.
class PipoInteractionButtonTriggerBehaviour : public PipoBlockTriggerBehaviour,
                                              public IVillageInteractableObject,
                                              public IMultiPlayVillageInteractableObject,
                                              public IBlockInject {
public:
    // Once it can be used.
    std::function<void()> InitBlockAction;

    void OnInteraction(PipoCharacterController& pipo) override;
    void OnInteractionSync(PipoCharacterController& pipo) override;
    // The manager's side can ask this beforehand; OnInteraction asks again, so a press during the
    // rest does nothing.
    bool IsEnableInteraction() const override { return !_useCoolTime || _blockActionCoolTime.IsExecutable(); }

    void OnStart() override;
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<PipoInteractionButtonTriggerBehaviour>& record);

private:
    // Called on start and on enable, so it must bear being called twice.
    void Register();
    void TellQuests() const;

    BlockEvent _onButtonTrigger;
    // May be missing, and then no quest is told.
    Optional<GlobalEventBus> _globalEventBus;
    // Null until OnStart has found one, and where nobody walks.
    Handle<IVillageInteractionObjectManager> _manager;
};

}
