#pragma once

#include "Base/Scenes/Actions.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/MapEditor/Editing/Fwd.h"
#include "Game/Openers/PlayMaps.h"

namespace Nimb::Framework {
class SimpleFSMController;
}

namespace Nimb::Game {

class CommonPopupOpener;
struct IGameModeExit;

// Saves the map, and shows whether it is saved. Whoever wants to leave without that is asked.
class PlayMapSaveActionBehaviour : public ActionBehaviour {
public:
    void Execute() override;
    void OnBackKey();

    void OnStart() override;
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<PlayMapSaveActionBehaviour>& record);

private:
    Task<> SaveAsync();
    // Whether the player may leave.
    Task<bool> AskAsync();
    Task<> LeaveAsync();
    Task<bool> HandleOnBeforeDeepLinkExecuteAsync();

    // Its states: something is unsaved, and nothing.
    Handle<Framework::SimpleFSMController> _fsmController;
    PlayMapSaver* _saver = nullptr;
    PlayMapSaveState* _state = nullptr;
    PlayMapAutoSaveService* _autoSave = nullptr;
    CommonPopupOpener* _commonPopupOpener = nullptr;
    IGameModeExit* _gameModeExit = nullptr;
    PlayMapEditorStarter* _starter = nullptr;
    GameEventBus* _gameEventBus = nullptr;
    OneFlow _flow;
    Subscriptions _subscriptions;
};

// Lets the player try the map as it is now. He comes back with all that he had.
class PlayMapTestActionBehaviour : public ActionBehaviour {
public:
    void Execute() override;
    static void Describe(ComponentRecord<PlayMapTestActionBehaviour>& record);

private:
    Optional<IPlayMapTestStarter> _starter;
    std::shared_ptr<VillageRecord>* _village = nullptr;
    PlayMapEdited* _playMap = nullptr;
    PlayMapInfoEdited* _info = nullptr;
    PlayMapCreateSourceInfo* _source = nullptr;
    Optional<PlayMapInfoRecord> _record;
    PlayMapSaveState* _state = nullptr;
    PlayMapAutoSaveService* _autoSave = nullptr;
    OneFlow _flow;
};

}
