/*
 * Puts a copy of a film into the world and hands the player's view over to it. The constructor
 * places the copy, builds a handler that imitates its camera, takes camera ownership for that
 * handler and overrides the post process if the film brings its own bloom.
 */
#include "Game/Flows/Films/WorldFilm.h"

#include "Engine/Objects/Templates.h"
#include "World/Camera/Mixing/CameraSystem.h"
#include "World/Camera/Passes/CameraPasses.h"
#include "World/DayNight/Effects/BloomBehaviour.h"
#include "World/DayNight/Effects/PostProcessUtils.h"

namespace Nimb::Game {

namespace {

SceneObject& Place(const SceneObject& original, Vector3 place, Container& container) {
    SceneObject& film = Templates::Instantiate(original, nullptr, container);
    film.GetTransform().SetPosition(place);
    return film;
}

Owned<ImitateCameraHandler> Follow(const Camera& camera, CameraSystem& system) {
    return MakeOwned<ImitateCameraHandler>(system.Graph, camera, WorldFilm::CameraBlendDuration,
                                           std::make_shared<CameraCapturePassByRaycastXZPlane>(camera));
}

Subscription TakeOverEffects(const Camera& camera, const CameraSystem& system) {
    const auto* shine = camera.GetComponent<BloomBehaviour>();
    // A film camera without a BloomBehaviour leaves the effects alone.
    return shine ? PostProcessUtils::NewOverridePostProcess(system.Camera(), *shine) : Subscription();
}

}

// Members are built in the order the header declares them: Get() needs _object, and _given needs
// _handler.
WorldFilm::WorldFilm(const SceneObject& original, Vector3 place, Container& container, CameraSystem& camera)
    : _object(Place(original, place, container)),
      _handler(Follow(*Get().Camera, camera)),
      _given(camera.Ownership, *_handler),
      _effects(TakeOverEffects(*Get().Camera, camera)) {}

WorldFilm::~WorldFilm() {
    // The object may already be gone.
    if (_object) Destroy(_object.Get());
}

// The object itself stays until the destructor.
void WorldFilm::ReleaseCamera() {
    _given.Dispose();
    _effects.Dispose();
}

}
