#pragma once

#include <map>

#include "Features/Dialogues/Cameras/DialogueCameraHandler.h"
#include "Features/Dialogues/Player/DialogueFuncRegistry.h"

namespace Nimb::Game {

class CharacterRepo;

// Moves the world's camera, which belongs to a dialogue from its first command of these on.
class CameraFuncProvider : public Object {
public:
    CameraFuncProvider(CameraSystem& cameraSystem, const CharacterRepo& characters)
        : _cameraSystem(cameraSystem),
          _characters(characters),
          _cameraHandler(cameraSystem),
          _ownership(cameraSystem.Ownership, _cameraHandler) {}

    static std::vector<DialogueFunc<CameraFuncProvider>> Funcs();
    // Turns the spin so that the line between two people does not run level with the picture.
    static float GetRootSpinInDeadZone(Vector3 characterDelta, float rootSpinInDeg, float deadZoneInDeg);

private:
    void CameraRegister(const CommandArguments& arguments);
    void CameraUnregister(const CommandArguments& arguments);
    Task<> CameraTransitionTo(CommandArguments arguments);
    Task<> CameraTransitionToOriginal(CommandArguments arguments);
    void CameraSetState(const CommandArguments& arguments);
    void CameraLookAt(const CommandArguments& arguments);
    void CameraTwoShot(const CommandArguments& arguments);
    Task<> CameraShake(CommandArguments arguments);

    std::shared_ptr<VirtualCamera> GetCamera(const CommandArguments& arguments) const;
    Vector3 PlaceOf(const std::string& alias) const;
    Task<> WaitForTransition(int token) const;

    CameraSystem& _cameraSystem;
    const CharacterRepo& _characters;
    // By the ids that the story gives them.
    std::map<std::string, std::shared_ptr<VirtualCamera>> _cameras;
    DialogueCameraHandler _cameraHandler;
    CameraOwnershipAcquireScope _ownership;
};

}
