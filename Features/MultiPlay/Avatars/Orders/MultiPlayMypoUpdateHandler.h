/*
 * Declares the component that applies the room's orders to this device's player. Message types and
 * two of the services are merely named, which spares those who include this their headers. The
 * Subscribe templates have their bodies in the source file and can be used there alone. Between
 * two orders nothing is kept but the lock flag and the subscriptions.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Avatars/Fwd.h"

namespace Nimb::Framework {
class UILayerManager;
}
namespace Nimb::Model {
class CharacterControllerLock;
}

namespace Nimb::Game {

struct FlashDisplayMessage;
struct MypoUpdateTeamInfoMessage;
struct MypoUpdateTransformMessage;
struct SetLockControlMessage;
struct SetTrackingGuideMessage;
struct SpawnPipoVfxMessage;
struct TryInteractionFromServerMessage;

// Does to the player of this device what the rules of the map want.
class MultiPlayMypoUpdateHandler : public Component {
public:
    void OnAwake() override;
    // A lock still held when the component goes would leave the controls locked with nobody to
    // release them. If none is held, this does nothing.
    void OnDestroy() override { SetLocked(false); }
    static void Describe(ComponentRecord<MultiPlayMypoUpdateHandler>& record);

private:
    // Of messages that name those whom they are for.
    template <class Message>
    void Subscribe(void (MultiPlayMypoUpdateHandler::*handle)(const Message& message));
    template <class Message>
    void Subscribe(std::function<void(const Message& message)> handle);

    void HandleTransform(const MypoUpdateTransformMessage& message);
    void HandleTeam(const MypoUpdateTeamInfoMessage& message);
    void HandleFlash(const FlashDisplayMessage& message);
    void HandleVfx(const SpawnPipoVfxMessage& message);
    void HandleTrackingGuide(const SetTrackingGuideMessage& message);
    void HandleLockControl(const SetLockControlMessage& message);
    void HandleInteraction(const TryInteractionFromServerMessage& message);
    // The address is taken by value here and below, since a coroutine can go on after its caller
    // has returned and a reference to the caller's string would then be dead.
    Task<> ShowFlashAsync(std::string address);
    Task<> ShowVfxAsync(std::string address, Vector3 position);
    void SetLocked(bool isLocked);
    // Null when he is not there.
    MultiPlayMypoSyncBehaviour* OwnState() const;

    MultiPlayManager* _room = nullptr;
    MultiPlayEventBus* _multiPlayEventBus = nullptr;
    PipoCharacterProvider* _pipoCharacterProvider = nullptr;
    Container* _container = nullptr;
    Framework::UILayerManager* _layers = nullptr;
    Model::CharacterControllerLock* _characterControllerLock = nullptr;
    MultiPlayUIState* _multiPlayUIState = nullptr;
    // This and the guide below can be empty, so test them before each use.
    Optional<ILeaderboardPanelOpener> _leaderboardPanelOpener;
    Optional<MultiPlayTrackingGuideService> _trackingGuide;
    // What this component itself asked for last, not whether the controls are locked as a whole.
    bool _isLockControl = false;
    // The handlers capture this, so the subscriptions have to end with the component. Being a
    // member ties them to it.
    Subscriptions _subscriptions;
};

}
