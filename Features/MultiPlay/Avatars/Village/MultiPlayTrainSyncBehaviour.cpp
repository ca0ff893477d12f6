/*
 * Has the admin's device send the state of its registered trains at intervals, and sets the trains
 * here to whatever such a message says. The register in TrainRailData is the source on the sending
 * side and is rebuilt on the receiving side.
 */
#include "Features/MultiPlay/Avatars/Village/MultiPlayTrainSyncBehaviour.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Messages/PlayerMessages.h"
#include "World/Meshes/BlockComponentRepo.h"
#include "World/StreetLife/Trains/TrainRailData.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<MultiPlayTrainSyncBehaviour> registeredTrainSync;

constexpr double secondsPerMessage = 3;

}

void MultiPlayTrainSyncBehaviour::OnAwake() {
    // The first message waits a full interval too.
    _nextSend = Time::UnscaledNow() + secondsPerMessage;
    _trains = _room->Subscribe<TrainSyncMessage>(
        [this](const TrainSyncMessage& message, const Mid&) { HandleTrains(message); });
}

void MultiPlayTrainSyncBehaviour::OnUpdate() {
    if (Time::UnscaledNow() < _nextSend) return;
    // Counted from now, so a long stall is followed by one message and not by a burst of them.
    // Unscaled time keeps the interval the same when game time runs slower.
    _nextSend = Time::UnscaledNow() + secondsPerMessage;
    // Every device keeps the timer and asks for the admin only when it is due, so a new admin
    // carries on without any handover.
    if (_room->AdminMid() == _room->OwnMid()) SendSyncMessage();
}

void MultiPlayTrainSyncBehaviour::SendSyncMessage() {
    auto message = std::make_shared<TrainSyncMessage>();
    for (const auto& [point, trains] : _trainRailData->TrainRegister()) {
        for (const Handle<SceneObject>& object : trains) {
            const auto* train = object ? object->GetComponent<TrainBlockActionBehaviour>() : nullptr;
            if (!train) continue;
            message->TrainNetworkData.push_back(
                {train->BlockId().ToString(), train->NodeData(), train->CurTransform()});
        }
    }
    // An empty message would still make HandleTrains clear the register, so none is sent.
    if (!message->TrainNetworkData.empty()) _room->SendNetworkMessage(std::move(message));
}

void MultiPlayTrainSyncBehaviour::HandleTrains(const TrainSyncMessage& message) {
    // Cleared first, so that no train stays registered at a point it has left. Trains that the
    // message leaves out are not registered again.
    _trainRailData->ClearRegister();
    for (const TrainNetworkData& data : message.TrainNetworkData) {
        auto* train =
            dynamic_cast<TrainBlockActionBehaviour*>(BlockComponentRepo::Get(TemplateBlockId(data.TemplateBlockId)));
        // Without PrevPoint there is no place in the register, and a block that is missing or no
        // train cannot be moved.
        if (!train || !data.NodeData.PrevPoint) continue;
        _trainRailData->Register(*data.NodeData.PrevPoint, train->Owner());
        train->SetData(data.CurTransform, data.NodeData);
    }
}

void MultiPlayTrainSyncBehaviour::Describe(ComponentRecord<MultiPlayTrainSyncBehaviour>& record) {
    using Self = MultiPlayTrainSyncBehaviour;
    record.Injects<&Self::_room, &Self::_trainRailData>();
}

}
