#pragma once

#include "Engine/Injection/Fwd.h"
#include "Features/Onboarding/Landing/LandingLongTakes.h"
#include "World/Camera/Handlers/CameraOwnership.h"
#include "World/Camera/Handlers/ImitateCameraHandler.h"

namespace Nimb::Game {

// A film that the player sees as long as this lives.
class LandingFilm {
public:
    LandingFilm(const SceneObject& original, Vector3 place, Container& container, CameraSystem& camera);
    ~LandingFilm();
    LandingFilm(const LandingFilm&) = delete;
    LandingFilm& operator=(const LandingFilm&) = delete;

    template <class Take = LandingLongTake>
    Take& Get() const {
        return *_object->GetComponent<Take>();
    }
    // The film goes on behind what is shown next.
    void ReleaseCamera() { _given.Dispose(); }

private:
    const Handle<SceneObject> _object;
    const Owned<ImitateCameraHandler> _handler;
    CameraOwnershipAcquireScope _given;
};

}
