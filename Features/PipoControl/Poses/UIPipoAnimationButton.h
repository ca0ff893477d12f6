/*
 * Declares the button that opens the pose panel and passes the chosen pose on to the player's
 * character. It waits for a character to exist, then follows the events of the walk to know when a
 * pose must end and when the button may be seen.
 */
#pragma once

#include <string>

#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

class UIPipoAnimationSelectionPresenter;

// Opens the choice of poses, and has the player's Pipo take them until he moves.
class UIPipoAnimationButton : public Component {
public:
    // True as soon as the panel opens, false once it has finished closing.
    Event<bool> OnActivatedAnimationSelectionPresenter;
    // Empty when he is himself again.
    Event<const std::string&> OnSelectPose;

    // The controller's object must also carry an Animator and the player of animation sounds, as
    // both are used without a check.
    void InitWithCharacterController(PipoCharacterController& controller);
    void HandleOnClickPoseSelectionToggle();
    void HandleOnSelectPose(const std::string& pose);

    void OnAwake() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIPipoAnimationButton>& record);

private:
    void HandleOnCreateCharacter(SceneObject& character);
    void HandleOnStartMove(PipoCharacterController& pipo);
    void HandleOnChangedOnWaterState(bool isOnWater);
    void HandleOnSetForceAnimation(bool isForced);
    void TakePose(const std::string& pose);
    void EndPose();
    void UpdateVisibility();
    Task<> OpenAsync();

    bool _usePipoPoseButton = true;
    Handle<UIImage> _pipoPoseButton;
    Handle<Sprite> _onPoseSprite, _offPoseSprite;
    Handle<UIPipoAnimationSelectionPresenter> _pipoAnimationSelectionPresenter;
    const PipoCharacterProvider* _pipoCharacterProvider = nullptr;
    PipoControlModeEventBus* _pipoControlModeEventBus = nullptr;
    // Empty until the first character is met, and not exchanged after that.
    Handle<PipoCharacterController> _characterController;
    // _resetOnMove is true from TakePose to EndPose.
    bool _resetOnMove = false, _isOnWater = false, _isForced = false;
};

}
