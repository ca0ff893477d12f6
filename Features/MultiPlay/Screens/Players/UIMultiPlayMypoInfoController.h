#pragma once

#include <unordered_map>

#include "Engine/Core/Curve.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/Camera.h"
#include "Features/MultiPlay/Screens/Fwd.h"
#include "Features/MultiPlay/Screens/Players/IUIVisibilityController.h"

namespace Nimb::Game {

class UIMultiPlayMypoInfo;

// Keeps a name tag over each player. Those nearby are larger, and lie over the others.
class UIMultiPlayMypoInfoController : public Component, public IUIVisibilityController {
public:
    // Null for somebody without one.
    UIMultiPlayMypoInfo* FindMypoInfo(const Mid& mid) const;
    void OnChangedEnabled(bool value) override { _root->SetActive(value); }

    void OnStart() override;
    void OnLateUpdate() override;
    static void Describe(ComponentRecord<UIMultiPlayMypoInfoController>& record);

private:
    struct Tag {
        Handle<MultiPlayPipoController> Player;
        Handle<UIMultiPlayMypoInfo> Info;
        float Distance = 0;
    };

    void FollowPlayers();
    void FollowScores();
    void OnSpawnedPlayer(MultiPlayPipoController& player);
    void OnUnSpawnedPlayer(const MultiPlayPipoController& player);
    void OnTeamChanged(const Tag& tag) const;
    void Place(Tag& tag) const;
    float ScaleAt(float distance) const;

    // Lies below the buttons, whatever stands before it.
    Handle<SceneObject> _root;
    Handle<UIMultiPlayMypoInfo> _origin;
    // Above the feet.
    Vector3 _uiOffset;
    // In metres: until the first one tags have their full size, and from the second one on their smallest.
    Vector2 _distanceRange;
    Curve _scaleCurve;

    MultiPlayEventBus* _multiPlayEventBus = nullptr;
    MultiPlayUIState* _multiPlayUIState = nullptr;
    IMultiPlayCommunicationBehaviour* _communicationBehaviour = nullptr;
    PlayMapPlayerVariableStorage* _playMapPlayerVariableStorage = nullptr;
    PlayMapGlobalVariableStorage* _playMapGlobalVariableStorage = nullptr;
    Optional<MultiPlayConstSettings> _multiPlayConstSettings;
    const MultiPlayManager* _room = nullptr;
    const CameraTranslator* _cameras = nullptr;
    Container* _diContainer = nullptr;
    Named<Camera, "WorldCamera"> _worldCamera;
    std::vector<Tag> _tags;
    Subscriptions _news;
};

}
