/*
 * Fills the large village map with its title, the pin of the player and the taxi stops, and moves
 * the camera to a pin on request. Such a request puts the ping effect on the pin, moves the camera
 * there, and then acts as if the pin had been tapped. Requests may overlap, and a counter lets
 * only the latest one reach the tap.
 */
#include "Features/PipoControl/Maps/UIVillageMapPresenter.h"

#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/PipoControl/Maps/MapPlaces.h"
#include "Features/PipoControl/Maps/UIMapMarkers.h"
#include "Features/PipoControl/Maps/UIVillageMapDroneTaxiPinGroupPresenter.h"
#include "Features/PipoControl/Maps/UIVillageMapPins.h"
#include "Features/PipoControl/Mode/PipoCharacterProvider.h"
#include "Model/Records/PlayMaps/PlayRoomInfoRecord.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Tweens/CameraArmTweens.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIVillageMapPresenter> registeredUIVillageMapPresenter;
}

void UIVillageMapPresenter::OnStart() {
    ShowTitle();
    // Without a character no pin is made, which is why OnPingPlayerPin checks for both.
    if (Transform* character = _character->GetTransform()) {
        _playerPin = Templates::Instantiate(*_playerPinTemplate, _pinRoot.Get(), *_container);
        _playerPin->LoadContents_ToolTip(*character, CityTourTextKeys::PlayerPinTooltipTitle,
                                         CityTourTextKeys::PlayerPinTooltipDesc);
        _playerPin->Owner().SetActive(true);
    }
    const std::vector<CMeter2>& stops = _inputs->DroneTaxiPoints;
    _taxiPinGroupPresenter->LoadContents(MapPlaces::CellMin(*_inputs, *_coordTranslator), stops);
    // The sign of the pass is of use only where there is a stop to ride from.
    _veskPassOn->SetActive(_veskPass->IsActivatedPaidVeskPass && !stops.empty());
}

void UIVillageMapPresenter::ShowTitle() {
    // In a play room the map bears the name of the room and hides the currencies. Elsewhere
    // _playRoom is null.
    _title->Text = _playRoom ? _playRoom->RoomName : (*_texts)[CityTourTextKeys::VillageMapTitle];
    _currencies->SetActive(!_playRoom);
}

void UIVillageMapPresenter::OnPingPlayerPin() {
    const Transform* character = _character->GetTransform();
    if (!character || !_playerPin) return;
    PingAtPin(*_playerPin);
    FocusCameraToPinAsync(*_playerPin, XZ(character->Position()));
}

void UIVillageMapPresenter::PingNearestPin(std::string_view kind) {
    // Nearest to the point the camera arm stands on, not to the player, so the result changes as
    // the map is moved.
    const auto found = _markers->FindNearest(kind, _cameraArm->RootPosition());
    if (!found || !found->Pin) return;
    PingAtPin(*found->Pin);
    FocusCameraToPinAsync(*found->Pin, found->Place);
}

void UIVillageMapPresenter::PingAtPin(const UIVillageMapPin& pin) {
    // It begins anew each time.
    _focusingPingEffect->SetActive(false);
    _focusingPingEffect->GetTransform().SetParent(&pin.GetTransform());
    // Set after the parent, since it is relative to it: zero puts the effect right on the pin, and
    // it then moves along.
    _focusingPingEffect->GetTransform().SetLocalPosition({});
    _focusingPingEffect->SetActive(true);
}

Task<> UIVillageMapPresenter::FocusCameraToPinAsync(Handle<UIVillageMapPin> pin, XZ place) {
    constexpr float seconds = 0.6f;
    // If a second request comes within the 0.6 seconds, the first holds 1 while the counter stands
    // at 2, so the first one ends without a tap.
    const int index = ++_focusCameraTaskIndex;
    co_await IfAlive(*this, _camera->TweenAsync(place, seconds));
    // The pin is held by a handle, as it may vanish while the camera is on its way.
    if (index == _focusCameraTaskIndex && pin) pin->OnClick();
}

void UIVillageMapPresenter::Describe(ComponentRecord<UIVillageMapPresenter>& record) {
    using Self = UIVillageMapPresenter;
    record.Fields<&Self::_title, &Self::_currencies, &Self::_taxiPinGroupPresenter, &Self::_pinRoot, &Self::_markers,
                  &Self::_playerPinTemplate, &Self::_focusingPingEffect, &Self::_veskPassOn>();
    record.Operations<&Self::OnPingPlayerPin, &Self::OnPingNormalRewards, &Self::OnPingPipoRewards>();
    record.Injects<&Self::_container, &Self::_inputs, &Self::_character, &Self::_coordTranslator, &Self::_camera,
                   &Self::_cameraArm, &Self::_veskPass, &Self::_texts, &Self::_playRoom>();
}

}
