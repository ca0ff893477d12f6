/*
 * Declares the row for one room and the small indicator of network quality inside it. The list
 * calls LoadContents for room, map and click handler, then SetNetworkQuality, which the row
 * forwards to the indicator. Both turn an enum value into the index of a controller state.
 */
#pragma once

#include <functional>

#include "Features/PlaySquare/Rooms/PlaySquareRoomManager.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Pipeline/Connecting/PlugConnectBehaviour.h"
#include "Framework/Pipeline/Defs/PipelineDefComponent.h"

namespace Nimb::Framework {
struct IPipelineSystemFactory;
}

namespace Nimb::Game {

// How quickly the servers of a room answer.
class UIPlayRoomNetworkQualityPresenter : public Component {
public:
    void LoadContents(PlayRoomNetworkQuality quality) {
        // The number of the enum value is the state index, so the order of PlayRoomNetworkQuality
        // has to match the states of the controller.
        _qualityFSMController->SetStateWithoutTransition(static_cast<int>(quality));
    }
    static void Describe(ComponentRecord<UIPlayRoomNetworkQualityPresenter>& record);

private:
    Handle<Framework::SimpleFSMController> _qualityFSMController;
};

// A room in a list. Full ones can still be looked at, those that have ended cannot.
class UIPlayRoomListCellPresenter : public Component {
public:
    using Room = IPlaySquareRoomManager::Room;

    void LoadContents(Room room, std::shared_ptr<PlayMapInfoRecord> map, std::function<void(const Room&)> onClick);
    void SetNetworkQuality(PlayRoomNetworkQuality quality) { _networkQualityPresenter->LoadContents(quality); }

    void HandleOnClickSelect();
    static void Describe(ComponentRecord<UIPlayRoomListCellPresenter>& record);

private:
    // The states of the controller.
    enum class Status { Open, Full, Finished };
    Status GetStatus() const;

    Handle<UIPlayRoomNetworkQualityPresenter> _networkQualityPresenter;
    Handle<Framework::SimpleFSMController> _roomStatusSimpleFSMController;
    Handle<Framework::PipelineDefComponent> _pipelineDefComponent;
    Framework::IPipelineSystemFactory* _pipelineService = nullptr;
    Handle<Framework::PlugConnectBehaviour> _plugConnectBehaviour;
    // Called without a test for null, so LoadContents must be given a real function.
    std::function<void(const Room&)> _callback;
    Room _roomInfo;
};

}
