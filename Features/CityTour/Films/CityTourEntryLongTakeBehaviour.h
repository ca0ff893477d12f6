#pragma once

#include <vector>

#include "Base/Geometry/XZ.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Features/CityTour/Fwd.h"

namespace Nimb::Engine {
class Director;
class UIText;
}
namespace Nimb::Game {

class CameraArmControlBehaviour;
class CityTourEnterLongTakeFlow;
class CutsceneReceiver;
class HouseWatch;
class MypoPortrait;
enum class PhaseType;

// Shows the player the village that he has come to, and leads him into it. Goes as soon as he can walk, which he can at
// the end of the film, whatever that lacks.
class CityTourEntryLongTakeBehaviour : public Component {
public:
    void Init();
    Task<> PlayAsync();
    // Called by the film when it is time to tell what waits in the village.
    void SetEntryRewardNoti();

    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<CityTourEntryLongTakeBehaviour>& record);

private:
    class Shot;
    class WayIn;

    Task<> PlayFilmAsync(PipoCharacterController& pipo);
    Task<> ShowEntryRewardNotiAsync();
    // Also when the film ends without a marker.
    Task<> WaitForNextPhaseAsync();
    void HandleOnNextPhase(PhaseType phaseType);
    // The middle of the building that the village is known by.
    XZ GetFocusingSegmentPosition() const;
    // Leaves nothing but the film to be seen.
    void HideInterface();
    void ShowInterface();

    Handle<Director> _director;
    Handle<CutsceneReceiver> _cutsceneReceiver;
    // Move the camera over the village, and then behind the player.
    Handle<CameraArmControlBehaviour> _cameraArmControlBehaviour, _secondCameraArmControlBehaviour;
    // Stands where he begins. The film moves what lies below it, and him with that.
    Handle<Transform> _wayIn;
    float _blendDurationToPipoCamera = 0.1f;
    // With the controls and the round map.
    Handle<SceneObject> _controlPanel;
    float _minimapOpenDelay = 0, _minimapIconShakingDuration = 0;
    Handle<MypoPortrait> _cityOwnerPicture;
    Handle<UIText> _cityNameText;

    CameraSystem* _cameraSystem = nullptr;
    const PipoControlModeInputModel* _inputs = nullptr;
    const PipoCharacterProvider* _character = nullptr;
    const ICoordTranslator* _coordTranslator = nullptr;
    const TextRepo* _textRepo = nullptr;
    const CityTourEntryRewardNotiOpener* _entryRewardNotices = nullptr;
    const CityTourEnterLongTakeFlow* _journey = nullptr;
    HouseWatch* _houses = nullptr;

    CompletionSource<> _phase;
    Task<> _entryRewardNoti;
    std::vector<Handle<SceneObject>> _hidden;
    Subscription _phases, _stopped;
};

}
