/*
 * Declares the component for the opening sequence. Play runs the private steps in order, and the
 * public click handler is the one entry from the interface, joined to the waiting step by a
 * completion source.
 */
#pragma once

#include "Base/Geometry/CameraState.h"
#include "Features/Onboarding/Views/DialogueEventPresenter.h"

namespace Nimb::Engine {
class VideoPlayer;
}
namespace Nimb::Framework {
class BackKeyIgnoreFlag;
class InputIgnoreFlag;
class PopupStack;
}

namespace Nimb::Game {

class CameraSystem;
class CommonPopupOpener;
class EditUserNameFlow;
class GlobalUIActiveStackCollection;
class InterruptionLock;

// Shows how villages come to be, asks for a name, and leaves the player before his home, over which the game's title
// stands until he taps it.
class InputNicknameEventPresenter : public DialogueEventPresenter {
public:
    Task<> Play() override;
    // Must be bound to the title logo, since the sequence doesn't go on from the title without it.
    void HandleOnClickLogo();

    static void Describe(ComponentRecord<InputNicknameEventPresenter>& record);

private:
    Task<> ShowVideoAsync();
    Task<> WaitForSkipOrEnd(VideoPlayer& video);
    Task<> AskForNameAsync();
    Task<> ShowTitleAsync();
    CameraState LookAtHome(CameraState state) const;

    Handle<UIImage> _blackBackGround;
    Handle<SceneObject> _titleLogoRoot;
    // Replaces the camera's own distance when it looks at the home, so the default of 0 has to be
    // overridden by the field's set value.
    float _cameraDistance = 0;
    // In seconds.
    float _enterCameraBlendSec = 1, _exitCameraBlendSec = 0.6f;
    // Completed by the first tap on the logo and not reset, so one instance can wait for the title
    // once.
    CompletionSource<> _userInput;
    Container* _container = nullptr;
    InterruptionLock* _interruptionLock = nullptr;
    Framework::InputIgnoreFlag* _inputIgnoreFlag = nullptr;
    Framework::BackKeyIgnoreFlag* _backKeyIgnoreFlag = nullptr;
    // Read while the video plays, to notice a popup opened on top of this one.
    const Framework::PopupStack* _popupStack = nullptr;
    GlobalUIActiveStackCollection* _globalUI = nullptr;
    CommonPopupOpener* _commonPopupOpener = nullptr;
    EditUserNameFlow* _names = nullptr;
    CameraSystem* _camera = nullptr;
    const ICoordTranslator* _coords = nullptr;
    const Model::SegmentRecordSet* _segments = nullptr;
};

}
