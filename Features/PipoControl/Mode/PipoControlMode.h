#pragma once

#include <memory>

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// Brings the player's character into the village, and takes him out at the end of the mode.
class PipoControlMode : public Component {
public:
    // For starts that want him later. Null when there is nobody to be made.
    SceneObject* CreateCharacter();
    SceneObject* GetPipo() const { return _pipoPlayer.Get(); }
    // The player likes the village.
    void HandleOnLikeVillage();

    void OnStart() override;
    void OnDisable() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<PipoControlMode>& record);

private:
    void Dress(SceneObject& character) const;
    void IntroduceToStories(Transform& body);

    // Not active, so that he wakes in his place.
    Handle<SceneObject> _pipoPlayerTemplate, _playCharacterTemplate;
    Handle<SceneObject> _likeVillagePipoEffect;
    bool _autoCreatePipo = true;
    Named<Transform, "WorldRoaming"> _worldRoot;
    Container* _container = nullptr;
    const PipoControlModeInputModel* _inputs = nullptr;
    const PipoAppearanceServiceCollection* _appearances = nullptr;
    PipoControlModeEventBus* _pipoControlModeEventBus = nullptr;
    Optional<ICharacterRegistry> _characterRegistry;
    GameEventBus* _gameEventBus = nullptr;
    Handle<SceneObject> _pipoPlayer;
    Subscription _introduction;
};

}
