#pragma once

#include "Engine/Injection/Fwd.h"
#include "Game/Flows/Films/LongTake.h"
#include "World/Camera/Handlers/CameraOwnership.h"
#include "World/Camera/Handlers/ImitateCameraHandler.h"

namespace Nimb::Game {

// A film that the player sees as long as this lives.
class WorldFilm {
public:
    static constexpr float CameraBlendDuration = 0.6f;

    WorldFilm(const SceneObject& original, Vector3 place, Container& container, CameraSystem& camera);
    ~WorldFilm();
    WorldFilm(const WorldFilm&) = delete;
    WorldFilm& operator=(const WorldFilm&) = delete;

    template <class Take = LongTake>
    Take& Get() const {
        return *_object->GetComponent<Take>();
    }
    // The film goes on behind what is shown next.
    void ReleaseCamera();

private:
    const Handle<SceneObject> _object;
    const Owned<ImitateCameraHandler> _handler;
    CameraOwnershipAcquireScope _given;
    Subscription _effects;
};

}
