/*
 * Keeps two lists of borrowed passes and hands them to the current machine, one for its picture
 * and one for its control camera. SetCameraHandler comes first and empties both lists; once that
 * machine is gone, inserting does nothing. Taking a pass out only edits the shared list, with no
 * word to the machine.
 */
#include "World/Camera/StateMachine/GameModeCameraPostprocess.h"

#include <algorithm>

#include "World/Camera/Handlers/SimpleCameraHandler.h"
#include "World/Camera/StateMachine/VirtualCameraFSM.h"

namespace Nimb::Game {

namespace {

// Compares addresses. A pass that is not there is no error, and of duplicates only the first goes.
void RemoveFirst(CameraPasses& passes, const ICameraPass2& pass) {
    const auto found = std::ranges::find(passes, &pass, [](const auto& other) { return other.get(); });
    if (found != passes.end()) passes.erase(found);
}

}

void GameModeCameraPostprocess::SetCameraHandler(SimpleCameraHandler& cameraHandler) {
    VirtualCameraFSM& machine = *VirtualCameraUtils::ToFSM(&cameraHandler.Camera());
    _cameraFSM = machine.weak_from_this();
    _postprocessList->clear();
    _additionalProcessList->clear();
}

void GameModeCameraPostprocess::InsertPassAtFront(ICameraPass2& pass) {
    const auto machine = _cameraFSM.lock();
    if (!machine) return;
    _postprocessList->insert(_postprocessList->begin(), Borrow(pass));
    machine->SetPostProcess(std::make_shared<CompositePass>(_postprocessList));
}
void GameModeCameraPostprocess::RemovePass(ICameraPass2& pass) { RemoveFirst(*_postprocessList, pass); }

void GameModeCameraPostprocess::InsertAdditionalPass(ICameraPass2& pass) {
    const auto machine = _cameraFSM.lock();
    if (!machine) return;
    _additionalProcessList->push_back(Borrow(pass));
    machine->SetAdditionalProcess(std::make_shared<CompositePass>(_additionalProcessList));
}
void GameModeCameraPostprocess::RemoveAdditionalPass(ICameraPass2& pass) { RemoveFirst(*_additionalProcessList, pass); }

}
