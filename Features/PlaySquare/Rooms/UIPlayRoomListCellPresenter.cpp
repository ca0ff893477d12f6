/*
 * Fills one row of the room list and passes clicks on it back to the list. LoadContents stores the
 * room and the callback, feeds room and map records to the pipeline that drives the widgets, and
 * sets the status; GetStatus derives that status from the room record alone, both for display and
 * for clicks.
 */
#include "Features/PlaySquare/Rooms/UIPlayRoomListCellPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"
#include "Framework/Pipeline/Sources/RecordSources.h"

namespace Nimb::Game {

void UIPlayRoomNetworkQualityPresenter::Describe(ComponentRecord<UIPlayRoomNetworkQualityPresenter>& record) {
    record.Fields<&UIPlayRoomNetworkQualityPresenter::_qualityFSMController>();
}

void UIPlayRoomListCellPresenter::LoadContents(Room room, std::shared_ptr<PlayMapInfoRecord> map,
                                               std::function<void(const Room&)> onClick) {
    _roomInfo = std::move(room);
    _callback = std::move(onClick);
    // The pipeline takes the room from the member, because the parameter was moved from above.
    _pipelineService->Build(*_pipelineDefComponent)
        .Add(Framework::SourceOption_PlayRoomInfoRecord{_roomInfo})
        .Add(Framework::SourceOption_PlayMapInfoRecord{std::move(map)})
        .Reconnect(_plugConnectBehaviour);
    _roomStatusSimpleFSMController->SetStateWithoutTransition(static_cast<int>(GetStatus()));
}

UIPlayRoomListCellPresenter::Status UIPlayRoomListCellPresenter::GetStatus() const {
    // Finished is tested first, so a room that ended with 4 of 4 players is Finished and not Full.
    if (_roomInfo->RoomStatus == Model::PlayRoomStatus::Finished) return Status::Finished;
    // With 4 places, 3 players give Open and 4 give Full; a count above the maximum is Full too.
    return _roomInfo->CurrentPlayerCount >= _roomInfo->MaxPlayerCount ? Status::Full : Status::Open;
}

void UIPlayRoomListCellPresenter::HandleOnClickSelect() {
    // The status is worked out again at the click, not taken from the state shown.
    if (GetStatus() != Status::Finished) _callback(_roomInfo);
}

void UIPlayRoomListCellPresenter::Describe(ComponentRecord<UIPlayRoomListCellPresenter>& record) {
    using Self = UIPlayRoomListCellPresenter;
    record
        .Fields<&Self::_networkQualityPresenter, &Self::_roomStatusSimpleFSMController, &Self::_pipelineDefComponent>();
    record.Injects<&Self::_pipelineService>();
    record.Operations<&Self::HandleOnClickSelect>();
}

namespace {
const RegisterComponent<UIPlayRoomNetworkQualityPresenter> registeredUIPlayRoomNetworkQualityPresenter;
const RegisterComponent<UIPlayRoomListCellPresenter> registeredUIPlayRoomListCellPresenter;
}

}
