#pragma once

#include <array>

#include "Base/Types/PipoTypes.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Sound/SoundInstance.h"
#include "Engine/Tasks/Task.h"
#include "Engine/Timelines/Director.h"
#include "Features/Gacha/Fwd.h"
#include "Features/Gacha/Pipos/Arrivals/PerkPipoResultContexts.h"
#include "Framework/Sound/EventReference.h"

namespace Nimb::Data {
struct PerkPipoRichInfo;
}
namespace Nimb::Framework {
class SoundPlayer;
}

namespace Nimb::Game {

class CutsceneReceiver;
class DayNightModelDynamicProvider;
class LabelMarkerAsset;
class PerkPipoGachaAnimationSequentialPlayer;
class PipoAppearanceServiceCollection;
class PipoBaseSkeleton;

// The film of the gate. Lamps tell the grade of who waits behind it, and a tap opens it. Its tracks for one grade alone
// begin with the name of that, and those for the best grade of a whole draw with "Airplane_" before it.
class PerkPipoGachaResultLongTake : public Component {
public:
    using StartType = PerkPipoGachaStartType;

    Event<> OnClickSkipButton;
    // For what is told of the Pipo.
    Handle<RectTransform> UISafeAreaRoot;

    void Init(PerkPipoGrade maxGrade) { _maxGrade = maxGrade; }
    // Until the Pipo stands there, or the player has skipped it. It stays as long as this does.
    Task<> PlayAsync(StartType startType, const PerkPipoRichInfo& richInfo);
    void HideSkipButton() { _skipButton->SetActive(false); }

    // The first tap only leaves out the way to the gate.
    void HandleOnClickSkipButton();
    void HandleOnClickGateTouchWaitInteraction();
    // Called by the timeline when the lamps light up, and when the Pipo is to be seen.
    void HandleOnGateReady();
    void HandleOnPipoAppears();

    void PlaySoundDoorReady(bool play);
    void PlaySoundJingle(PerkPipoGrade grade);
    void PauseAllSound();
    void ApplyTrackMute(PerkPipoGrade maxGrade, PerkPipoGrade grade);

    void OnAwake() override;
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<PerkPipoGachaResultLongTake>& record);

private:
    using SoundOfGrades = std::array<SoundInstance, 3>;

    void Start(StartType startType);
    void JumpTo(const std::shared_ptr<LabelMarkerAsset>& label);

    Handle<Director> _director;
    Handle<CutsceneReceiver> _cutsceneReceiver;
    Handle<TrackMuteBehaviour> _trackMuteBehaviour;
    std::shared_ptr<LabelMarkerAsset> _gateStartPointLabelMarker, _gateEndPointLabelMarker, _gateOpenedLabelMarker;
    Handle<SceneObject> _skipButton;
    // Where the Pipo stands.
    Handle<Transform> _pipoRoot;
    Handle<PerkPipoGachaAnimationSequentialPlayer> _pipoAnimationSequentialPlayer;
    Handle<DayNightModelDynamicProvider> _dayNightModelProvider;
    float _dayNightProgress = 0;
    Framework::EventReference PipoGachaWaitingBgm, PipoGachaDoorSignCitizen, PipoGachaDoorSignExpert,
        PipoGachaDoorSignMaster, PipoGachaDetailJingleCitizen, PipoGachaDetailJingleExpert, PipoGachaDetailJingleMaster;
    const PipoAppearanceServiceCollection* _pipoAppearanceServices = nullptr;
    Framework::SoundPlayer* _soundPlayer = nullptr;

    Handle<PipoBaseSkeleton> _perkPipo;
    SoundInstance _waiting;
    SoundOfGrades _doorSigns, _jingles;
    PerkPipoGrade _maxGrade{}, _grade{};
    StartType _startType{};
};

}
