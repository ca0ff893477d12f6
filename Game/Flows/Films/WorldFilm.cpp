#include "Game/Flows/Films/WorldFilm.h"

#include "Engine/Objects/Templates.h"
#include "World/Camera/Mixing/CameraSystem.h"
#include "World/Camera/Passes/CameraPasses.h"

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

}

WorldFilm::WorldFilm(const SceneObject& original, Vector3 place, Container& container, CameraSystem& camera)
    : _object(Place(original, place, container)),
      _handler(Follow(*Get().Camera, camera)),
      _given(camera.Ownership, *_handler) {}

WorldFilm::~WorldFilm() {
    if (_object) Destroy(_object.Get());
}

}
