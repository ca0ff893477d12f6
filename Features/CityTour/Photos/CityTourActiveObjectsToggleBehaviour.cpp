/*
 * Clears the scene of interactive objects, effects and characters while a toggle is off, and
 * brings them back when it goes on. OnStart subscribes to the toggle, and HandleOnToggled answers
 * it by making a Hidden object or letting it go. Hidden hides things in its constructor and shows
 * them in its destructor, so dropping it in OnDestroy also restores the scene.
 */
#include "Features/CityTour/Photos/CityTourActiveObjectsToggleBehaviour.h"

#include "Base/Scenes/SceneObjects.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Layers.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Mode/PipoCharacterProvider.h"
#include "Features/PipoControl/Things/PlayRoom.h"
#include "Features/Showcase/Pictures/UIActiveVehicleAndPipoToggleBehaviour.h"
#include "World/StreetLife/Effects/PipoVfxObjectSpawner.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<CityTourActiveObjectsToggleBehaviour> registeredCityTourActiveObjectsToggleBehaviour;
constexpr const char* roots[] = {"ControlModePipoObjectRoot", "CityTourBoxRewardInteractionObjectRoot"};

}

// Brings all of it back when it goes.
class CityTourActiveObjectsToggleBehaviour::Hidden : public Object {
public:
    // Either the room or the Pipo is kept, not both: inside a play room _pipo stays null and the
    // room hides its players instead.
    Hidden(Container& container, IPlayRoom* room, PipoCharacterController* pipo)
        : _room(room), _pipo(room ? nullptr : pipo) {
        for (const char* name : roots) {
            if (auto* root = container.TryResolve<SceneObject>(name)) Hide(*root);
        }
        if (auto* effects = container.TryResolve<Transform>("SitePropEffectRoot")) Hide(effects->Owner());
        if (_room) _room->HidePlayers(true);
        if (!_pipo) return;
        // The animator state is saved while the object is still on. The destructor goes the other
        // way round and switches it on before restoring that state.
        _pipo->PushAnimatorState();
        _pipo->Owner().SetActive(false);
        if (auto* effects = _pipo->GetComponent<PipoVfxObjectSpawner>()) effects->DestroyVfxObjectAll();
    }
    ~Hidden() override {
        for (const Handle<SceneObject>& root : _hiddenRoots) {
            // A root may have been destroyed while it was hidden, so its handle is tested first.
            if (root) LayerHelper::SetLayer(*root, WorldLayer);
        }
        if (_room) _room->HidePlayers(false);
        if (!_pipo) return;
        _pipo->Owner().SetActive(true);
        _pipo->PopAnimatorState();
    }

private:
    void Hide(SceneObject& root) {
        LayerHelper::SetLayer(root, HiddenLayer);
        _hiddenRoots.emplace_back(root);
    }

    IPlayRoom* const _room;
    const Handle<PipoCharacterController> _pipo;
    std::vector<Handle<SceneObject>> _hiddenRoots;
};

void CityTourActiveObjectsToggleBehaviour::OnStart() {
    _toggled = _toggleBehaviour->OnToggled.Subscribe([this](bool val) { HandleOnToggled(val); });
}

void CityTourActiveObjectsToggleBehaviour::OnDestroy() {
    _toggled.Dispose();
    _hidden.reset();
}

void CityTourActiveObjectsToggleBehaviour::HandleOnToggled(bool val) {
    // A room that is present but not connected counts as none, and then the player's own Pipo is
    // hidden.
    IPlayRoom* room = _room.target && _room.target->IsConnected() ? _room.target : nullptr;
    _hidden = val ? nullptr : std::make_shared<Hidden>(*_container, room, _character->GetCharacterController());
    if (_controlPanel) _controlPanel->SetActive(val);
    // Raised last, so that listeners find the scene and the control panel already changed.
    OnToggled(val);
}

void CityTourActiveObjectsToggleBehaviour::Describe(ComponentRecord<CityTourActiveObjectsToggleBehaviour>& record) {
    using Self = CityTourActiveObjectsToggleBehaviour;
    record.Fields<&Self::_toggleBehaviour, &Self::_controlPanel>();
    record.Injects<&Self::_room, &Self::_character, &Self::_container>();
}

}
