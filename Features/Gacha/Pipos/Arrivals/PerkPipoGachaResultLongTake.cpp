/*
 * Plays the gate film for one Pipo at a time on a single timeline and a single skeleton. PlayAsync
 * dresses the skeleton, mutes the tracks of other grades, starts at the wanted label and waits
 * until the director stops or reaches its end. Meanwhile the Handle methods react to taps and
 * timeline signals by jumping to labels and switching sounds. They share _startType, which is
 * moved on as the player jumps ahead, and _grade, which picks the sounds. The sounds exist from
 * OnEnable to OnDisable, so the object has to be active before a film plays.
 */
#include "Features/Gacha/Pipos/Arrivals/PerkPipoGachaResultLongTake.h"

#include "Data/Tables/Pipos/PerkPipoRichTable.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Gacha/Pipos/Arrivals/PerkPipoGachaAnimationSequentialPlayer.h"
#include "Framework/Sound/SoundPlayer.h"
#include "World/Cutscenes/CutsceneControls.h"
#include "World/Cutscenes/CutsceneReceiver.h"
#include "World/DayNight/Model/DayNightModelProviders.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"
#include "World/Pipos/PipoBaseSkeleton.h"

namespace Nimb::Game {

namespace {
constexpr PerkPipoGrade pipoGrades[] = {PerkPipoGrade::Citizen, PerkPipoGrade::Expert, PerkPipoGrade::Master};
}

void PerkPipoGachaResultLongTake::OnAwake() {
    // Made once and dressed anew for each film by PlayAsync.
    SceneObject& pipo =
        Templates::Instantiate(_pipoAppearanceServices->AssetBundle.LoadSkeletonForUI(), _pipoRoot.Get());
    // What it puts on later follows its layer.
    pipo.Visit(Inactive::Included, [this](SceneObject& object) { object.Layer = _pipoRoot->Owner().Layer; });
    _perkPipo = pipo.GetComponent<PipoBaseSkeleton>();
    _perkPipo->Initialize();
    _perkPipo->ApplyLighting(_dayNightModelProvider->Get(_dayNightProgress).ToCustomLighting());
}

void PerkPipoGachaResultLongTake::OnEnable() {
    const auto create = [this](const Framework::EventReference& event) { return _soundPlayer->Create(event); };
    _waiting = create(PipoGachaWaitingBgm);
    // The order matters here and in the jingles: a grade cast to an index picks the sound, so each
    // has to stand at the value of its grade.
    _doorSigns = {create(PipoGachaDoorSignCitizen), create(PipoGachaDoorSignExpert), create(PipoGachaDoorSignMaster)};
    _jingles = {create(PipoGachaDetailJingleCitizen), create(PipoGachaDetailJingleExpert),
                create(PipoGachaDetailJingleMaster)};
}

void PerkPipoGachaResultLongTake::OnDisable() {
    _soundPlayer->Stop(_waiting, SoundStop::AllowFadeOut);
    for (SoundOfGrades* sounds : {&_doorSigns, &_jingles}) {
        for (SoundInstance& sound : *sounds) _soundPlayer->Stop(sound, SoundStop::AllowFadeOut);
    }
}

Task<> PerkPipoGachaResultLongTake::PlayAsync(StartType startType, const PerkPipoRichInfo& richInfo) {
    // Kept because the door sign and the jingle are played later, from handlers that are not told
    // the grade.
    _grade = richInfo.Detail.Grade;
    // Ends the previous film before the skeleton and the tracks are changed.
    _director->Stop();
    _pipoAppearanceServices->ApplyAppearance(*_perkPipo, richInfo.Fashion.GetAppearance());
    // Holds the greeting that Init starts below at its first frame, until HandleOnPipoAppears sets
    // the speed to 1.
    _perkPipo->Animator->Speed = 0;
    _pipoAnimationSequentialPlayer->Init(*_perkPipo->Animator, richInfo.Detail.GachaAppearanceAnimation);
    // Done before the start, so that the film begins with the right tracks.
    ApplyTrackMute(_maxGrade, _grade);
    Start(startType);
    // A skip stops the director, and a film played through reaches its duration. A director that
    // is gone also counts as over, or the wait would use a dead handle.
    const auto isOver = [director = _director] {
        return !director || director->State() == PlayState::Stopped || director->Time() >= director->Duration();
    };
    co_await IfAlive(*this, WaitUntil(isOver));
}

void PerkPipoGachaResultLongTake::Start(StartType startType) {
    _startType = startType;
    // Plays from the start first; the later entry points are then reached by a jump.
    _director->Play();
    switch (startType) {
        case StartType::Beginning: return;
        case StartType::Gate: return JumpTo(_gateStartPointLabelMarker);
        case StartType::OpenedGate: return JumpTo(_gateOpenedLabelMarker);
    }
    // Reached only by a value that is none of the enumerators.
    throw ArgumentException(std::to_string(static_cast<int>(startType)) + "에 대한 처리 부분이 없습니다.");
}

void PerkPipoGachaResultLongTake::JumpTo(const std::shared_ptr<LabelMarkerAsset>& label) {
    _cutsceneReceiver->Jump(*label);
}

void PerkPipoGachaResultLongTake::ApplyTrackMute(PerkPipoGrade maxGrade, PerkPipoGrade grade) {
    std::vector<std::string> muted;
    // For a citizen in a draw whose best is a master, this mutes Expert, Master, Airplane_Citizen
    // and Airplane_Expert. What stays audible and visible is Citizen and Airplane_Master.
    for (const PerkPipoGrade other : pipoGrades) {
        if (other != grade) muted.push_back(EnumName(other));
        if (other != maxGrade) muted.push_back("Airplane_" + EnumName(other));
    }
    _trackMuteBehaviour->ReplaceMutePrefix(std::move(muted));
}

void PerkPipoGachaResultLongTake::HandleOnClickGateTouchWaitInteraction() {
    // The gate is open already, so a further tap jumps to the open gate and plays no second
    // jingle.
    if (_startType == StartType::OpenedGate) return JumpTo(_gateOpenedLabelMarker);
    _startType = StartType::OpenedGate;
    JumpTo(_gateEndPointLabelMarker);
    PlaySoundJingle(_grade);
}

void PerkPipoGachaResultLongTake::HandleOnClickSkipButton() {
    // If the gate label were at 4 seconds, a press at 2.5 would only jump there and keep the
    // button. A press at 6 would skip the whole film.
    const bool isOnTheWay = _startType == StartType::Beginning &&
                            _director->Time() < _cutsceneReceiver->GetLabeledTime(*_gateStartPointLabelMarker);
    if (isOnTheWay) {
        // Makes the next press a full skip, whatever the time of the director.
        _startType = StartType::Gate;
        return JumpTo(_gateStartPointLabelMarker);
    }
    PlaySoundDoorReady(false);
    PauseAllSound();
    // Ends the wait in PlayAsync. The event below tells the flow that this was a skip and not the
    // natural end.
    _director->Stop();
    HideSkipButton();
    OnClickSkipButton();
}

void PerkPipoGachaResultLongTake::HandleOnGateReady() {
    PlaySoundDoorReady(true);
    _soundPlayer->Play(_doorSigns[static_cast<std::size_t>(_grade)]);
}

// Releases the greeting that PlayAsync has held at speed 0.
void PerkPipoGachaResultLongTake::HandleOnPipoAppears() { _perkPipo->Animator->Speed = 1; }

void PerkPipoGachaResultLongTake::PlaySoundDoorReady(bool play) {
    // Paused and not stopped, because the same instance is played again at the next gate.
    play ? _soundPlayer->Play(_waiting) : _soundPlayer->Pause(_waiting, SoundStop::AllowFadeOut);
}

void PerkPipoGachaResultLongTake::PlaySoundJingle(PerkPipoGrade grade) {
    // The waiting sound gives way to the jingle once the gate is tapped.
    PlaySoundDoorReady(false);
    _soundPlayer->Play(_jingles[static_cast<std::size_t>(grade)]);
}

void PerkPipoGachaResultLongTake::PauseAllSound() {
    for (const SoundOfGrades* sounds : {&_doorSigns, &_jingles}) {
        for (const SoundInstance& sound : *sounds) _soundPlayer->Pause(sound, SoundStop::AllowFadeOut);
    }
}

void PerkPipoGachaResultLongTake::Describe(ComponentRecord<PerkPipoGachaResultLongTake>& record) {
    using Self = PerkPipoGachaResultLongTake;
    record.Fields<&Self::UISafeAreaRoot, &Self::_director, &Self::_cutsceneReceiver, &Self::_trackMuteBehaviour,
                  &Self::_gateStartPointLabelMarker, &Self::_gateEndPointLabelMarker, &Self::_gateOpenedLabelMarker,
                  &Self::_skipButton, &Self::_pipoRoot, &Self::_pipoAnimationSequentialPlayer,
                  &Self::_dayNightModelProvider, &Self::_dayNightProgress, &Self::PipoGachaWaitingBgm,
                  &Self::PipoGachaDoorSignCitizen, &Self::PipoGachaDoorSignExpert, &Self::PipoGachaDoorSignMaster,
                  &Self::PipoGachaDetailJingleCitizen, &Self::PipoGachaDetailJingleExpert,
                  &Self::PipoGachaDetailJingleMaster>();
    record.Injects<&Self::_pipoAppearanceServices, &Self::_soundPlayer>();
    record.Operations<&Self::HandleOnClickSkipButton, &Self::HandleOnClickGateTouchWaitInteraction,
                      &Self::HandleOnGateReady, &Self::HandleOnPipoAppears>();
}

namespace {
const RegisterComponent<PerkPipoGachaResultLongTake> registeredPerkPipoGachaResultLongTake;
}

}
