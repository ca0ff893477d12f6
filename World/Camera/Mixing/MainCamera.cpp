/*
 * Decides which camera the player looks through and copies lens values between cameras. Enabled
 * registrars push their camera to the shared provider and take it out again when disabled. The
 * provider shows the latest push at once and falls back to its oldest living entry when that one
 * goes. The two synchronizers stand apart and copy from source to own camera in the late update.
 */
#include "World/Camera/Mixing/MainCamera.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/Camera.h"

namespace Nimb::Game {

void MainCameraProvider::Push(Camera& camera) {
    _cachedCameras.emplace_back(camera);
    _camera = camera;
}

void MainCameraProvider::Remove(const Camera* camera) {
    // Entries whose camera is gone are swept out on the way, so a null argument removes just
    // those.
    std::erase_if(_cachedCameras, [&](const Handle<Camera>& other) { return !other || other == camera; });
    // Taking out a camera that is not the main one leaves a living main one in place.
    if (_camera && _camera != camera) return;
    _camera = _cachedCameras.empty() ? nullptr : _cachedCameras.front();
}

void MainCameraRegisterBehaviour::OnEnable() {
    // Components that are added to a running scene get their services only after this.
    if (!_provider || _registered) return;
    // Kept so that OnDisable takes out the same camera that was pushed, and so that OnStart does
    // not push it again.
    _registered = _camera ? _camera : GetComponent<Camera>();
    _provider->Push(*_registered);
}
void MainCameraRegisterBehaviour::OnDisable() {
    // Emptying _registered lets the next OnEnable register again.
    if (_provider) _provider->Remove(std::exchange(_registered, nullptr).Get());
}
void MainCameraRegisterBehaviour::Describe(ComponentRecord<MainCameraRegisterBehaviour>& record) {
    using Self = MainCameraRegisterBehaviour;
    record.Fields<&Self::_camera>();
    record.Injects<&Self::_provider>();
}

void ClipPlanesSynchronizer::OnLateUpdate() {
    _myCamera->NearClipPlane = _sourceCamera->NearClipPlane;
    _myCamera->FarClipPlane = _sourceCamera->FarClipPlane;
}
void ClipPlanesSynchronizer::Describe(ComponentRecord<ClipPlanesSynchronizer>& record) {
    using Self = ClipPlanesSynchronizer;
    record.Fields<&Self::_myCamera, &Self::_sourceCamera>();
}

void FieldOfViewSynchronizer::OnLateUpdate() { _myCamera->FieldOfView = _sourceCamera->FieldOfView; }
void FieldOfViewSynchronizer::Describe(ComponentRecord<FieldOfViewSynchronizer>& record) {
    using Self = FieldOfViewSynchronizer;
    record.Fields<&Self::_myCamera, &Self::_sourceCamera>();
}

namespace {
const RegisterComponent<MainCameraRegisterBehaviour> registeredMainCameraRegisterBehaviour;
const RegisterComponent<ClipPlanesSynchronizer> registeredClipPlanesSynchronizer;
const RegisterComponent<FieldOfViewSynchronizer> registeredFieldOfViewSynchronizer;
}

}
