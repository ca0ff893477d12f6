#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/PipoControl/Fwd.h"
#include "Game/Hud/Fwd.h"

namespace Nimb::Game {

// A large map of which only a disc is seen, in the middle of its parent.
class UIRoundMapImage : public RawImage {
public:
    void Populate(VertexList& vertices) override;
    static void Describe(ComponentRecord<UIRoundMapImage>& record);

private:
    float _radius = 100;
};

// The village around the player, who stands in its middle. A tap opens the whole map.
class UIMinimapPresenter : public Component {
public:
    void HandleOnClickMinimap();

    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIMinimapPresenter>& record);

private:
    // Only for what the player can do in other villages.
    Task<> SetSocialButtonAndVisitAsync();

    Handle<RawImage> _minimapImage;
    Handle<SceneObject> _title;
    Handle<UIText> _userNameText;
    // Units of the interface for each metre.
    float _minimapScale = 1;
    Handle<Transform> _playerPin;
    Handle<UISocialInteractionButtonController> _socialInteractionController;

    MinimapProvider* _minimapProvider = nullptr;
    const PipoControlModeInputModel* _inputs = nullptr;
    const PipoCharacterProvider* _character = nullptr;
    const ICoordTranslator* _coordTranslator = nullptr;
    const ICurrentGameMode* _gameMode = nullptr;
    const TextRepo* _texts = nullptr;
    PanelOpener* _panelOpener = nullptr;
    Container* _container = nullptr;
    Owned<UserProfileServant> _ownerServant;
};

}
