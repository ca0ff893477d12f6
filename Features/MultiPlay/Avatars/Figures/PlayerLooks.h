#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Avatars/Fwd.h"

namespace Nimb::Base {
struct PipoCostumeAppearance;
}
namespace Nimb::Model {
struct MypoRecord;
class TransactionNotifier;
}

namespace Nimb::Game {

// Shows a player's character as his own device wants him to be seen: what he wears, the thing that he is disguised as,
// his size, and that he was hit.
class PlayerLooks : public Component {
public:
    // All of it, once he is awake.
    void Show();

    static void Describe(ComponentRecord<PlayerLooks>& record);

private:
    void ShowCostume();
    void ApplyAppearance(PipoCostumeAppearance costume) const;
    void ApplyMyAppearance();
    void ShowProp(int key);
    void ShowBody();
    void OnChangeTeam(MultiPlayPipoController& player);

    Handle<PipoBaseSkeleton> _pipoBaseSkeleton;
    Handle<PipoControlCameraController> _controlCameraController;
    Handle<SceneObject> _rootModel;
    // What only he sees of himself while he watches.
    Handle<SceneObject> _observerModel;
    MultiPlayManager* _room = nullptr;
    MultiPlayEventBus* _multiPlayEventBus = nullptr;
    const MultiPlayConstSettings* _multiPlayConstSettings = nullptr;
    IPositionOnWaterTileCheckService* _positionOnWaterTileCheckService = nullptr;
    const PipoAppearanceServiceCollection* _appearances = nullptr;
    PlayMapPlayerInfoStorage* _playMapPlayerInfoStorage = nullptr;
    const Model::MypoRecord* _mypo = nullptr;
    Model::TransactionNotifier* _transactionNotifier = nullptr;
    Subscriptions _subscriptions;
};

}
