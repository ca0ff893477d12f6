#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Features/Onboarding/Fwd.h"

namespace Nimb::Game {

class TrackingGuideModel;
class VillageInteractionObjectManager;
struct VillageInteractionObjectEventBus;

// Directs the people of the first village, and what the player can do among them.
class FirstEntryModeController : public Component {
public:
    // Hears at the end of the mode where the player stands.
    std::function<void(const Transform& player)> OnLeave;

    // Shows the village from above, and glides down to the player.
    Task<> ShowVillageAsync();
    // Ends when the player has read what they say.
    Task<> ForceStartDialogue(std::string name, std::string story);
    Task<> LookAtTargetAsync(std::string name);
    void PlayCheerAnimationOfGraceFriends() const;
    // Alro comes to the player.
    Task<> ActivateAlroAndMoveAsync();
    // He leads him to Doctor P, and is with him from then on.
    Task<> GoToWaypointAlroAsync();

    // Both end when the player has done it.
    Task<> WaitForCompleteDragGuideAsync();
    Task<> WaitForJoystickGuideAsync();
    void SetActivePipoControlPanel(bool isActive);
    // An arrow leads to that person, and words say who it is.
    void StartTrackingGuide(const std::string& name) const;

    void OnStart() override { SetActivePipoControlPanel(false); }
    // The last moment at which the player is there.
    void OnDisable() override;
    static void Describe(ComponentRecord<FirstEntryModeController>& record);

private:
    void Construct(VillageInteractionObjectEventBus& eventBus, VillageInteractionObjectManager& people);
    void HandleOnSpawnedInteractionObject(SceneObject& person, const std::string& name);
    void HandleOnStartDialogue(const std::string&) { ShowSigns(false); }
    void HandleOnEndDialogue(const std::string&) { ShowSigns(true); }
    void ShowSigns(bool areShown) const;
    // Shows how to talk to Doctor P.
    void HandleOnInteractableObjectChanged(SceneObject* object, SceneObject* previous);
    // Waits for those who are still on their way.
    Task<SceneObject*> MeetAsync(std::string name);

    Handle<SceneObject> _pipoControlPanel;
    Handle<UICameraDragGuidePresenter> _uiCameraDragGuidePresenter;
    Handle<UIJoyStickGuidePresenter> _joyStickGuidePresenter;
    // Whatever says what comes next, or leads away. While somebody speaks, a tap there would only turn the page.
    std::vector<Handle<SceneObject>> _signs;
    Handle<SceneObject> _interactionButtonTouchGuide;
    Handle<Sprite> _trackingIcon;
    Handle<UIText> _wayText;
    Container* _container = nullptr;
    const FirstEntryModeSettings* _settings = nullptr;
    const TextRepo* _texts = nullptr;
    const PipoCharacterProvider* _player = nullptr;
    CameraSystem* _cameraSystem = nullptr;
    TrackingGuideModel* _trackingGuideModel = nullptr;
    VillageInteractionObjectManager* _villageInteractionObjectManager = nullptr;
    VillageInteractionObjectEventBus* _eventBus = nullptr;
    Model::CharacterControllerLock* _characterControllerLock = nullptr;
    std::map<std::string, Handle<SceneObject>> _people;
    // While he has no controls.
    Subscription _standsStill;
};

}
