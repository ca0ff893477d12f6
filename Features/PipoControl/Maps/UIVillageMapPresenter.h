#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

class UIVillageMapMarkers;

// The village as a whole, with the player and all places that the taxi flies to.
class UIVillageMapPresenter : public Component {
public:
    // Shows the player where he is.
    void OnPingPlayerPin();
    // And what waits for him on a tour, the nearest first.
    void OnPingNormalRewards() { PingNearestPin("UIMapPin_TourBox"); }
    void OnPingPipoRewards() { PingNearestPin("UIMapPin_TourPipo"); }

    void OnStart() override;
    static void Describe(ComponentRecord<UIVillageMapPresenter>& record);

private:
    void ShowTitle();
    void PingAtPin(const UIVillageMapPin& pin);
    void PingNearestPin(std::string_view kind);
    Task<> FocusCameraToPinAsync(Handle<UIVillageMapPin> pin, XZ place);

    Handle<UIText> _title;
    // Not for rooms, where nothing is sold.
    Handle<SceneObject> _currencies;
    Handle<UIVillageMapDroneTaxiPinGroupPresenter> _taxiPinGroupPresenter;
    Handle<Transform> _pinRoot;
    Handle<UIVillageMapMarkers> _markers;
    Handle<UIVillageMapPin> _playerPinTemplate;
    // Draws the eye to a pin.
    Handle<SceneObject> _focusingPingEffect;
    // Seen while rides cost nothing.
    Handle<SceneObject> _veskPassOn;
    Container* _container = nullptr;
    const PipoControlModeInputModel* _inputs = nullptr;
    const PipoCharacterProvider* _character = nullptr;
    const ICoordTranslator* _coordTranslator = nullptr;
    ICameraArmTweenHelper* _camera = nullptr;
    const Game::CameraArm* _cameraArm = nullptr;
    const Model::VeskPassRecord* _veskPass = nullptr;
    const TextRepo* _texts = nullptr;
    Optional<const Model::PlayRoomInfoRecord> _playRoom;
    Handle<UIVillageMapPin> _playerPin;
    // Of the latest wish to see something.
    int _focusCameraTaskIndex = 0;
};

}
