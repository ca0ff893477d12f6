/*
 * Declares the component that subscribes to throws and bursts on waking and keeps what it shows
 * under a single root object.
 */
#pragma once

#include "Base/Types/PlayerKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Avatars/Fwd.h"

namespace Nimb::Game {

struct PipoFireProjectileMessage;
struct ProjectileHitMessage;

// Shows the balls that players throw, and where they burst.
class MultiPlayProjectileSyncBehaviour : public Component {
public:
    void OnAwake() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<MultiPlayProjectileSyncBehaviour>& record);

private:
    void HandleFire(const PipoFireProjectileMessage& message, const Mid& caster);
    void HandleHit(const ProjectileHitMessage& message);

    MultiPlayManager* _room = nullptr;
    const MultiPlayConstSettings* _multiPlayConstSettings = nullptr;
    Container* _container = nullptr;
    // A handle rather than a pointer, since the root may be gone before this component is.
    Handle<SceneObject> _projectileRoot;
    // Both handlers capture this, so the subscriptions belong to the component and must not
    // outlast it.
    Subscriptions _subscriptions;
};

}
