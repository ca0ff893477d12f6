/*
 * Closes the input of a frame: the frustum is brought up to date if there is a main camera, and
 * the gestures are cleared either way.
 */
#include "World/Camera/Input/FrameBufferManager.h"

#include "Engine/Objects/ComponentRecord.h"
#include "World/Camera/Mixing/MainCamera.h"

namespace Nimb::Game {

void FrameBufferManager::EndFrame() {
    if (const Camera* camera = _mainCameraProvider->Get()) Frustum.Update(*camera);
    Gesture.Flush();
}

void FrameBufferManager::Describe(ComponentRecord<FrameBufferManager>& record) {
    record.Injects<&FrameBufferManager::_mainCameraProvider>();
}

namespace {
const RegisterComponent<FrameBufferManager> registeredFrameBufferManager;
}

}
