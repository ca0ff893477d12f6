/*
 * Makes the character that the player walks with, and removes him when the mode ends.
 * CreateCharacter runs from OnStart, or later from outside when _autoCreatePipo is off, and
 * finally announces him on the event bus, where PipoCharacterProvider picks him up. OnDisable
 * gives up his camera first, and OnDestroy then ends his part in stories and destroys him.
 */
#include "Features/PipoControl/Mode/PipoControlMode.h"

#include "Engine/Core/Log.h"
#include "Engine/Objects/Templates.h"
#include "Features/PipoControl/Controls/PipoControlCameraController.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"
#include "Features/PipoControl/Mode/PipoControlParts.h"
#include "Game/Openers/Character.h"
#include "Game/Openers/Stories.h"
#include "Model/Events/GameEventBus.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"
#include "World/Pipos/PipoBaseSkeleton.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<PipoControlMode> registeredPipoControlMode;

// How stories call him.
constexpr auto alias = "Me";

}

void PipoControlMode::OnStart() {
    if (_autoCreatePipo) CreateCharacter();
    _gameEventBus->OnLikeComplete.Add(*this, &PipoControlMode::HandleOnLikeVillage);
}

SceneObject* PipoControlMode::CreateCharacter() {
    // Dress makes the same test, so clothes go only on the template that is chosen for an
    // appearance.
    const Handle<SceneObject>& original = _inputs->PipoAppearance ? _pipoPlayerTemplate : _playCharacterTemplate;
    if (!original) {
        Log::Error("캐릭터 생성에 필요한 정보가 없습니다. (PipoAppearance or 캐릭터프리팹)", this);
        // The caller gets null, and nobody is announced on the event bus.
        return nullptr;
    }
    SceneObject& character = Templates::Instantiate(*original, _worldRoot.target, *_container);
    _pipoPlayer = character;
    // The parts are added and injected while he is still inactive, so that they have their
    // services when they wake.
    PipoControlParts::AddAll(character, *_container);
    character.GetTransform().SetPositionAndRotation(_inputs->StartPosition, _inputs->StartRotation);
    Dress(character);
    // Wakes him only now that his parts, place and looks are ready.
    character.SetActive(true);
    IntroduceToStories(character.GetTransform());
    // Comes last, so that listeners receive a finished character. Until this call
    // PipoCharacterProvider does not know him.
    _pipoControlModeEventBus->OnCreateControllingCharacter(character);
    return &character;
}

void PipoControlMode::Dress(SceneObject& character) const {
    if (!_inputs->PipoAppearance) return;
    // He is not active yet, so a search without inactive objects would miss his skeleton.
    auto* skeleton = character.GetComponentInChildren<PipoBaseSkeleton>(Inactive::Included);
    if (skeleton) _appearances->ApplyAppearance(*skeleton, *_inputs->PipoAppearance);
}

void PipoControlMode::IntroduceToStories(Transform& body) {
    if (!_characterRegistry) return;
    const auto character = std::make_shared<Character>();
    character->Key.Origin = CharacterOrigin::Me;
    character->Name = "NONAME";
    character->Body = body;
    // When one walk follows another, the new one begins before the old one has ended.
    _introduction = _characterRegistry->Introduce(alias, character);
}

void PipoControlMode::HandleOnLikeVillage() {
    // The effect becomes a child of his transform and moves along with him. Without an effect or a
    // character nothing happens.
    if (_likeVillagePipoEffect && _pipoPlayer) {
        Templates::Instantiate(*_likeVillagePipoEffect, &_pipoPlayer->GetTransform());
    }
}

void PipoControlMode::OnDisable() {
    auto* camera = _pipoPlayer ? _pipoPlayer->GetComponent<PipoControlCameraController>() : nullptr;
    // The next mode begins before this one goes, and its camera need not keep out of buildings.
    if (camera) camera->ReleaseCamera();
}

void PipoControlMode::OnDestroy() {
    // Comes before the early return, so that stories let go of him even when his object has
    // already gone.
    _introduction.Dispose();
    if (!_pipoPlayer) return;
    // He lives on until the end of the frame, but without the services of the mode.
    _pipoPlayer->SetActive(false);
    Destroy(_pipoPlayer.Get());
}

void PipoControlMode::Describe(ComponentRecord<PipoControlMode>& record) {
    using Self = PipoControlMode;
    record.Fields<&Self::_pipoPlayerTemplate, &Self::_playCharacterTemplate, &Self::_likeVillagePipoEffect,
                  &Self::_autoCreatePipo>();
    record.Injects<&Self::_worldRoot, &Self::_container, &Self::_inputs, &Self::_appearances,
                   &Self::_pipoControlModeEventBus, &Self::_characterRegistry, &Self::_gameEventBus>();
}

}
